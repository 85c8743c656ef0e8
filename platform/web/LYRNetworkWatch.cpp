#include <QNetworkInformation>

#include "LYRApplication.h"
#include "LYRCreation.h"
#include "LYRWebPages.h"

// Calls the function that it is given with true or false: whether there is a network, now and after each change. In this library
// since the Qt library that it needs comes with the browser.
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
