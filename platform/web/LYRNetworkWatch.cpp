#include <QNetworkInformation>

#include "LYRApplication.h"
#include "LYRCreation.h"
#include "LYRWebPages.h"

// Asks the desktop. It stands with the browser, which brings the library for it.
class LYRNetworkWatch : public LYRBaseUnknown {
  LYR_CLASS(LYRNetworkWatch)
 public:
  explicit LYRNetworkWatch(LYRNetworkTold* told) {
    if (!QNetworkInformation::loadBackendByFeatures(QNetworkInformation::Feature::Reachability)) return;
    const auto tell = [told = *told](QNetworkInformation::Reachability reachability) {
      LYRApplication::RunEvent([&] { told(reachability != QNetworkInformation::Reachability::Disconnected); });
    };
    QNetworkInformation* network = QNetworkInformation::instance();
    QObject::connect(network, &QNetworkInformation::reachabilityChanged, network, tell);
    tell(network->reachability());
  }
};
LYR_DEFINE_CLASS(LYRNetworkWatch, LYRBaseUnknown)
LYR_CREATOR(LYRNetworkWatch, LYRNetworkTold*)
