#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "protocol/kra.h"
#include "ui/pages/QXPage.h"

class CommonEffect;

// One catch after the other, until the net is empty. Opened with what the server has decided.
class SailFishing : public QXPage {
 public:
  static msg::Ref<msg::KraFishingInfo> Sample();
  static constexpr auto Intended = "closes close";  // by itself
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine Fish(msg::Ref<msg::KraFishingInfo> fishInfo);
  void CastTheNet();

  Ui<Node> pageRoot{this, "pageRoot"};
  Ui<Slider> progress{this, "progress"};
  Ui<Text> fishTimesNum{this, "fishTimesNum"};
  std::shared_ptr<CommonEffect> net;
};
