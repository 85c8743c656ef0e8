LYRAfrCustomFiltersCmd.FilterVarientsCommand.Icon.Normal = view-filter
