/**
 * Milliseconds within which a thing that a test waits for must happen. Who looks on wants to know soon that it does not;
 * a machine that is busy with other things may need longer: PATIENCE=60 gives it as many seconds.
 */
export const PATIENCE = Number(process.env['PATIENCE'] ?? 10) * 1000
