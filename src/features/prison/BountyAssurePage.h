#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/selectors/SelectNumSliderCtrl.h"

struct BountyAssureParam {
  int64_t playerId = 0;
  std::string playerName{}, unionName{}, playerIcon{};
  int64_t surplusTime = 0;  // milliseconds of their sentence
};

// Buys a prisoner minutes of freedom.
class BountyAssurePage : public QXPage {
 public:
  using Parameter = BountyAssureParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void OnValueChange(int value);
  void OnClickDetainees();

  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Ui<Text> playerNameText{this, "playerNameText"}, unionNameText{this, "unionNameText"};
  Ui<Text> timeOfDetention{this, "timeOfDetention"}, costNumText{this, "costNumText"};
  Ui<SelectNumSliderCtrl> slider{this, "slider", &BountyAssurePage::OnValueChange};
  Ui<Button> confirmBtn{this, "confirmBtn", &BountyAssurePage::OnClickDetainees};
};
