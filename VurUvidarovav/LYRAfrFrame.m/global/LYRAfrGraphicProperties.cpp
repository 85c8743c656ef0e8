#include "LYRAfrGraphicProperties.h"

#include "LYRAfrGlobalConfig.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYREnvironment.h"
#include "LYRFrmCheckHeader.h"
#include "LYRHeaderGraphicProperties.h"
#include "LYRHeaderRows.h"
#include "LYRVisualizationRepository.h"

namespace {

bool HasDefaults() { return LYRGetEnv("LYRDefaultGraphicalProperties"); }  // new objects can be given a look, too
bool HasCombos() { return LYRVisBaseEnv::IsVIDGPtoolbarAvailable() && LYRAfrGetLevel("GraphicPropertiesVersioning"); }

constexpr char kDefaultsOn[] = "LYRCmdDefaultVPActivationOnHdr", kDefaultsOff[] = "LYRCmdDefaultVPActivationOffHdr";
LYRCommandHeader* Defaults(const HeaderRow& row) {
  auto* header = new LYRFrmCheckHeader(row.id);
  header->SetCheckCommand(kDefaultsOn);
  header->SetUncheckCommand(kDefaultsOff);
  return header;
}
LYRCommandHeader* Control(const HeaderRow& row) { return new LYRHeaderGraphicProperties(row.id); }

constexpr HeaderKind kCommand = Of<LYRHeaderGraphicProperties>;
constexpr char kApplication[] = "LYRIAApplicationFrame", kActivation[] = "LYRCmdDefaultVPActivation";
constexpr int kOn = 1;
constexpr HeaderRow kHeaders[] = {
    {"LYRChangeColorHdr", Control},
    {"LYRChangeDashedHdr", Control},
    {"LYRChangeWeightHdr", Control},
    {"LYRChangeOpacityHdr", Control},
    {"LYRChangeSymbolHdr", Control},
    {"LYRChangeRenderingStyleHdr", Control},
    {"LYRPainterHdr", kCommand, "LYRCmdVPPainter", kApplication},
    {"ChangeLayer", Control},
    {"LYRGraphicPropertiesWizardHdr", kCommand, "LYRGraphicPropertiesWizardCmd", "GraphicPropertiesWizard"},
    {"LYRDefaultVPActivationHdr", Defaults, "", "", {}, {}, "", HasDefaults},
    {kDefaultsOn, Of<LYRCommandHeader>, kActivation, kApplication, Hidden, Number(&kOn), "", HasDefaults},
    {kDefaultsOff, Of<LYRCommandHeader>, kActivation, kApplication, Hidden, {}, "", HasDefaults},
};

constexpr struct {
  const char *name, *header;
  bool isControl = true;
  bool (*when)() = nullptr;
} kEntries[] = {
    {"LYRChangeColorStr", "LYRChangeColorHdr"},
    {"LYRChangeOpacityStr", "LYRChangeOpacityHdr"},
    {"LYRChangeWeightStr", "LYRChangeWeightHdr"},
    {"LYRChangeDashedStr", "LYRChangeDashedHdr"},
    {"LYRChangeSymbolStr", "LYRChangeSymbolHdr"},
    {"LYRChangeRenderingStyleStr", "LYRChangeRenderingStyleHdr"},
    {"ChangeLayer", "ChangeLayer"},
    {"LYRPainterStr", "LYRPainterHdr", false},
    {"LYRGraphicPropertiesWizardStr", "LYRGraphicPropertiesWizardHdr", false},
    {"LYRDefaultVPActivationStr", "LYRDefaultVPActivationHdr", false, HasDefaults},
};

}  // namespace

void LYRAfrCreateGraphicPropertiesHeaders() { Make(kHeaders); }
void LYRAfrSwitchOffGraphicProperties() { SwitchOff(kHeaders); }

LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar() {
  auto* toolbar = new LYRCmdContainer("GraphicProperties", LYRCmdAccess::Default);
  const bool isRecorded = LYRGetEnv("LYRRECORDREPLAY") || LYRGetEnv("LYRRECORDCAPTURE");
  if (!LYRAfrIsGlobalWksSignatureOn()) toolbar->AddView(isRecorded ? 0 : -1, LYRCmdContainer::Top);
  for (const auto& entry : kEntries) {
    if ((entry.when && !entry.when()) || (!entry.isControl && !LYRAfrIsGlobalAccessAuthorized(entry.name))) continue;
    auto* starter = new LYRCmdStarter(entry.name, LYRCmdAccess::Default);
    starter->SetCommand(entry.header);
    toolbar->AddChild(starter);
    if (entry.isControl && HasCombos()) starter->SetRepresentationType("GraphicsPropertiesRepTypeComboNonEditable");
  }
  if (LYRAfrIsToolbarsBoxOn()) toolbar->SetRepresentationType(HasCombos() ? "AfrObjectProperties" : "ObjectPropertiesRepType");
  return toolbar;
}
