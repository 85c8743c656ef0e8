# Present, so that a workbench may say ".Transient" in its own catalog.
