#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "features/union_fight/units/UnionFightFortress.h"
#include "features/union_fight/units/UnionFightPlayer.h"
#include "scene/world_ui/SceneUI.h"

struct UFFortressFriendArgs {
  Handle<UnionFightFortress> fortress;
};
struct UFFortressUIArgs {
  Handle<UnionFightFortress> logicObj;
};
struct UFPlayerContextUIArgs {
  Handle<UnionFightPlayer> logicObj;
};

// How many ships of the own camp lie in a fortress.
class UFFortressFriendNumUI : public SceneUI {
 public:
  void Refresh();
  void SetSelfPosEffectVisible(bool show) { selfPosEffect.SetActive(show); }

 private:
  void DoOpen(const Any& args) override;

  Ui<Node> friendNum{this, "friendNum"}, blueFriend{this, "blueFriend"}, redFriend{this, "redFriend"};
  Ui<Text> blueFriendNum{this, "blueFriendNum"}, redFriendNum{this, "redFriendNum"};
  Ui<Node> selfPosEffect{this, "selfPosEffect"};
  Handle<UnionFightFortress> fortress;
};

// Marks the fortress in which the player lies.
class UFFortressUI : public SceneUI {
 public:
  void SetSelfPosEffectVisible(bool show);

 private:
  void DoOpen(const Any& args) override;

  Ui<Node> selfPosEffect{this, "selfPosEffect"};
};

// How far the promotion of a fortress has come.
class UIFortressPromotionUI : public SceneUI {
 public:
  void OnFrame() override;

 private:
  void DoOpen(const Any& args) override;

  Ui<Image> progress{this, "progress"};
  Ui<Text> leftTimeLabel{this, "leftTimeLabel"};
  Handle<UnionFightFortress> _fortress;
};

// Stops the player's ship, at the fortress that it is heading for.
class UFPlayerContextUI : public SceneUI {
  void DoOpen(const Any& args) override;
  void OnStopButtonClick();

  Ui<Button> stopButton{this, "stopButton", &UFPlayerContextUI::OnStopButtonClick};
};
