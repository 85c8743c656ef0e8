# This catalog has no entries, but must exist: otherwise NAME.Transient in the catalog of a workbench does not count.
