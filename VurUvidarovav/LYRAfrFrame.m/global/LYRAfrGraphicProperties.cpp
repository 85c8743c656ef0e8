/*
 * Builds the GraphicProperties toolbar from one table, in which an entry that passes its tests
 * becomes a starter tied to a command header. Controls skip the authorization check and can be
 * shown as combos; the other entries must be authorized by name. Table order is the order on the
 * toolbar.
 */
#include "LYRAfrGraphicProperties.h"

#include "LYRAfrGlobalConditions.h"
#include "LYRAfrGlobalConfig.h"
#include "LYRAfrLevels.h"
#include "LYRAfrSwitches.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYREnvironment.h"
#include "LYRVisualizationRepository.h"

namespace {

bool HasCombos() { return LYRVisBaseEnv::IsVIDGPtoolbarAvailable() && LYRAfrGetLevel("GraphicPropertiesVersioning"); }

constexpr struct {
  const char *name, *header;
  // A row of two strings is thus a control without a condition. LYRPainterStr sets this to false,
  // so it needs an authorization.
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
    {"LYRDefaultVPActivationStr", "LYRDefaultVPActivationHdr", false, LYRWhen::HasDefaultLook},
};

}  // namespace

LYRCmdContainer* LYRAfrCreateGraphicPropertiesToolbar() {
  auto* toolbar = new LYRCmdContainer("GraphicProperties", LYRCmdAccess::Default);
  const bool isRecorded = LYRGetEnv("LYRRECORDREPLAY") || LYRGetEnv("LYRRECORDCAPTURE");
  if (!LYRAfrIsGlobalWksSignatureOn()) toolbar->AddView(isRecorded ? 0 : -1, LYRCmdContainer::Top);
  for (const auto& entry : kEntries) {
    // The condition comes first: an entry that fails it is skipped without asking for
    // authorization.
    if ((entry.when && !entry.when()) || (!entry.isControl && !LYRAfrIsGlobalAccessAuthorized(entry.name))) continue;
    auto* starter = new LYRCmdStarter(entry.name, LYRCmdAccess::Default);
    starter->SetCommand(entry.header);
    toolbar->AddChild(starter);
    if (entry.isControl && HasCombos()) starter->SetRepresentationType("GraphicsPropertiesRepTypeComboNonEditable");
  }
  if (LYRAfrIsToolbarsBoxOn()) toolbar->SetRepresentationType(HasCombos() ? "AfrObjectProperties" : "ObjectPropertiesRepType");
  return toolbar;
}
