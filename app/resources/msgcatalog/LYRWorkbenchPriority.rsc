BoxWorkbench.Priority = 100
