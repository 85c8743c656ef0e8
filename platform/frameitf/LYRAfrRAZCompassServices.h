#pragma once

#include "LYRBase.h"

class LYRCSO;
class LYRFrmWindow;
class LYRVizViewer;

// A compass in a document window. The caller of CreateRAZCompass has to end it: by RemoveFromWindow, and then by Clean.
class LYRIAfrVIDCompass : public LYRBaseUnknown {
 public:
  virtual HRESULT ShowToolbar() = 0;
  virtual void RemoveFromWindow(LYRFrmWindow* window) = 0;
  virtual void Clean() = 0;  // the last call: the compass releases itself
};
LYR_INTERFACE(LYRIAfrVIDCompass)

// filter: an object of LYRPLMCompassFilterBase, a class of the add-on that brings the compass; or null.
typedef LYRIAfrVIDCompass* (*LYRAfrCompassMaker)(LYRFrmWindow*, LYRVizViewer*, const char* name, LYRCSO*, LYRBaseUnknown* filter,
                                                 int /*0*/);

struct LYRAfrRAZCompassServices {
  static void SetMaker(LYRAfrCompassMaker maker);  // called by an add-on that brings a compass
  static int IsCompassVID();                       // 0: nobody has called SetMaker, and the functions below answer null
  static LYRIAfrVIDCompass* CreateRAZCompass(LYRFrmWindow* window, LYRVizViewer* viewer, const char* name, LYRCSO* selection,
                                             LYRBaseUnknown* filter, int zero);
  static LYRBaseUnknown* GetCompassFrom(LYRFrmWindow* window);  // no reference; forgotten when the compass dies
  static LYRBaseUnknown* GetCurrentCompass();                   // the one made last in any window; null when that one has died
};
