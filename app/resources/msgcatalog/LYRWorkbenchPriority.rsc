BoxWorkbench.Priority = 1
