ApplicationFrame.Icon.Name = applications-engineering
MDIWindow.Maximize = True
