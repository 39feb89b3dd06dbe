#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/union_sea_fight.h"
#include "ui/pictures/TextureKit.h"

// What a fortress can be built up to during the fight, if the union takes it along.
class SetFortressItem : public Component {
 public:
  void OnEnable() override;
  void SetFortressData(const msg::USFClientPromotionTechInfo& info);
  void SetFortressState(const msg::SCUSFSetPromotions& info);
  bool IsSelect() const { return isSelect; }

 private:
  void OnClickToggle();
  void ShowSelected(bool value);

  Ui<Button> card{this, "card", &SetFortressItem::OnClickToggle};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> fortressName{this, "fortressName"}, fortressLevel{this, "fortressLevel"};
  Ui<Node> selected{this, "selected"};
  int promId = 0;
  bool isSelect = false;
};
