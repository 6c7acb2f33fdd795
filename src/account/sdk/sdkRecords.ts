import { platform } from '../../engine/platform'

type Values = Readonly<Record<string, unknown>>

/** A payment as the SDK takes it. What is not given has its usual value, what it does not know is left out. */
export function createPayment(given: object): object {
  const usual = {
    buy_num: 1,
    coin_num: 10,
    order_id: platform.now(),
    pay_notify_url: '',
    price: 1_000_000,
    product_desc: '',
    product_id: '',
    product_name: '',
    ratio: 1,
    role_id: '',
    role_level: 1,
    role_name: '',
    server_id: 1,
    server_name: '',
    vip_level: '0',
    coin: '0',
    more_pay: 0,
    user_id: 0,
  }
  return fill(usual, given as Values)
}

/** A report about the player as the SDK takes it: the type is a number, all else is text. */
export function createReport(type: number, given: object = {}): object {
  const usual = {
    age: '0',
    extras_params: '{}',
    money: '0',
    party_id: '0',
    party_name: '',
    pro: '',
    role_create_time: String(platform.now()),
    role_id: '0',
    role_level: '1',
    role_name: '',
    server_id: '1',
    server_name: '',
    sex: '',
    vip_level: '0',
    main_task_id: '0',
    daily_online_time: '0',
    total_online_time: '0',
    first_recharge_amount: '0',
    first_recharge_time: '0',
    open_name: '',
    consume_total_amount: '0',
    consume_item_name: '',
    consume_item_count: '0',
    consume_item_typeid: '0',
    order_id: '',
    price: '0',
    currency: '',
    custom_event_name: '',
    product_id: '',
    order_time: '',
  }
  const texts = Object.entries(given).map(([name, value]) => [name, value === undefined || typeof value === 'string' ? value : JSON.stringify(value)])
  return { data_type: type, ...fill(usual, Object.fromEntries(texts) as Values) }
}

/** Keeps the order and the names of the usual values. */
function fill(usual: Values, given: Values): Values {
  return Object.fromEntries(Object.entries(usual).map(([name, value]) => [name, given[name] ?? value]))
}
