/*
 * Declares the plate shown over a ship and the items of its buff row. A head is filled from
 * UFShipHeadArgs, by opening it with them or through SetData, and then follows the events of the
 * player whose id it stored. Single setters are public so that one part can change without filling
 * the whole head again.
 */
#pragma once
#include "features/union_fight/units/UnionFightPlayer.h"
#include "scene/world_ui/SceneUI.h"

class GroupSpriteKit;
class Image;
class ProgressBar;
class Text;
class TextureKit;
class UGUITweenAlpha;

// A buff's icon, which is covered as its time runs, and blinks towards its end.
class UFShipHeadBuffListItem : public Component {
 public:
  // Must come before the countdown means anything: it stores the two times from which OnFrame
  // works out the cover.
  void SetData(const msg::USFClientBuffInfo& buff, std::string_view icon);
  void OnFrame() override;

 private:
  Ui<TextureKit> _buffIconTextureKit{this, "icon"};
  Ui<Image> _buffCdMask{this, "cdMask"};
  // Sought on the item's own node, unlike the named parts above.
  Needs<UGUITweenAlpha> _buffCdAlphaTweener{this};
  int64_t totalTime = 0, expiredTime = 0;  // milliseconds; without the first it lasts for ever
};

struct UFShipHeadArgs {
  int64_t uid = 0;  // of the player
  std::string playerName;
  float hp = 1;
  msg::USFCampType camp{};
  int killNum = 0, diveNumber = 0;
};

// Over a ship, in the colours of its camp.
class UFShipHead : public SceneUI {
 public:
  void SetData(const UFShipHeadArgs& args);
  void SetKillNum(int kills);
  void SetDiveNum(int dives);  // below 0: hidden
  void SetDiveNumVisible(bool visible);
  void SetShipHpVisible(bool visible);
  void SetShipHpValue(float hp);
  void UpdateBuffList(const UFBuffCollection& buffs);
  void PlayerKillEffect();

 private:
  void DoRegisterHandlers() override;
  // Ending the scope drops both the property and the buff handlers at once.
  void DoUnregisterHandlers() override { handlers.scope.End(); }
  void DoOpen(const Any& args) override;
  void OnPlayerChange(UnionFightPlayer* player);
  void OnBuffChange(UnionFightPlayer* player);
  bool IsRed() const { return campType == msg::USFCampType::USF_CAMP_RED; }
  bool IsNeutral() const { return campType == msg::USFCampType::USF_CAMP_NEUTRAL; }

  // Whatever is registered through this object is tied to the scope that Lasting returns.
  struct Handlers : Object, Hearing {
    Scope scope;
    Scope& Lasting() { return scope; }
  } handlers;
  Ui<Image> m_NameBg{this, "nameBg"}, m_HpImage{this, "fill"};
  Ui<GroupSpriteKit> m_Flag_Icon{this, "flagIcon"};
  Ui<Text> m_PlayerName{this, "playerName"}, m_KillNum{this, "killNum"}, m_DiveNumberTxt{this, "diveNumber"};
  Ui<ProgressBar> m_PlayerHp{this, "playerHp"};
  Ui<Node> m_Attack{this, "attack"}, m_KillIcon{this, "killIcon"}, m_SelfPos{this, "selfPos"};
  Cell<UFShipHeadBuffListItem> buffItem{this, "buffItem"};
  msg::USFCampType campType{};
  // Compared with the player of each event, so SetData has to run before the head reacts to its
  // ship.
  int64_t playerId = 0;
};
