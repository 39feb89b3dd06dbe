#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/union_fight/pages/dispose/DisposeDrag.h"
#include "protocol/union_sea_fight.h"
#include "ui/pictures/TextureKit.h"

// A member who has joined the fight, in the list of those who sail or of those who wait.
class DisposeItem : public Component {
 public:
  void OnEnable() override;
  void SetData(const msg::Ref<msg::USFPlayerFightInfo>& info, bool isfight, bool isMovable);
  const msg::USFPlayerFightInfo& Info() const { return *shown; }
  int64_t GetPlayerId() const { return shown ? int64_t{shown->playerId} : 0; }
  bool IsFight() const { return isFight; }

  void SetDragingEffect(bool isFromFight) { selectableEffect.SetActive(isFight != isFromFight); }
  void SetDragedEffect();
  void MarkTarget(bool isTarget);  // where the dragged one would go now
  void OnClickCheckHeroFormation();

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> playerName{this, "playerName"}, fightPower{this, "fightPower"};
  Ui<Text> managedRate{this, "managedRate"}, playerlevel{this, "playerlevel"};
  Ui<Button> formationBtn{this, "formationBtn", &DisposeItem::OnClickCheckHeroFormation};
  Ui<Node> selectableEffect{this, "selectableEffect"}, targetEffect{this, "targetEffect"};
  Needs<DisposeDrag> drag{this};
  msg::Ref<msg::USFPlayerFightInfo> shown;
  bool isFight = false;
};
