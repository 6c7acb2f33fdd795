export * from '../../tables/prefabPaths'
