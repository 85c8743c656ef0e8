ApplicationFrame.Icon.Name = applications-engineering
MDIWindow.Maximize = True
PreferredWorkbenches = BoxWorkbench;BoxStyleWorkbench
