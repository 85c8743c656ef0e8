BoxWorkbench.AppPanelHelp = Dravo/Guide.htm
BoxWorkbench.AppWebHelp = Dravo/Guide.htm
BoxStyleWorkbench.AppPanelHelp = Dravo/Guide.htm
BoxStyleWorkbench.AppWebHelp = Dravo/Guide.htm
BoxWorkshop.AppPanelHelp = Dravo/Guide.htm
BoxWorkshop.AppWebHelp = Dravo/Guide.htm
