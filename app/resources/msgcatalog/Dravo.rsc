ApplicationFrame.Icon.Name = applications-engineering
PreferredWorkbenches = BoxWorkbench;BoxStyleWorkbench
