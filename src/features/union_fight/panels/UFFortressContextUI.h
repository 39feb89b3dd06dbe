/*
 * Declares the menu that opens over a fortress and the arrows for choosing a route from it. The
 * button members bind clicks to the private handlers, where moving and diving differ only in the
 * flag given to Leave. An arrow gets its route through SetData, keeps the id of the target
 * fortress, and passes that id to the callback when it is clicked.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/union_fight/panels/UFFortressContextUIAnim.h"
#include "features/union_fight/units/UnionFightFortress.h"
#include "scene/world_ui/SceneUIRootNode.h"

// Only a reference to it is used here, so the full type need not be included.
struct UFRouteData;

struct UFFortressContextUIArgs {
  Handle<UnionFightFortress> logicObj;
};

// An arrow that lies on a route, and points away from the fortress.
class UFFortressContextUI_RouteSelectItem : public Component {
 public:
  static constexpr int Order = SceneUIRootNode::Order + 1;  // its parent must have its place first

  void SetData(const UFRouteData& route, int fortressId, Callback<void(int targetFortressId)> onClick);
  void OnLateFrame() override;

 private:
  // Reads the id at the moment of the click, so an arrow that was given new data reports its
  // latest target.
  void OnButtonClick() { _clickCallback(targetFortressId); }

  Ui<Button> button{this, "button", &UFFortressContextUI_RouteSelectItem::OnButtonClick};
  Callback<void(int)> _clickCallback;
  int targetFortressId = 0;
  Vec3 place, way;  // in the world
};

// What the player can do about a fortress.
class UFFortressContextUI : public SceneUI {
 public:
  void RefreshFortressContextUI(UnionFightFortress* fortress, bool inFortress);

 private:
  void DoOpen(const Any& args) override;
  bool Setup(bool inFortress);  // whether it may stay open
  void Leave(bool isDive);
  void MoveTo(int fortressId, bool isDive);
  void OnMoveButtonClick() { Leave(false); }
  void OnDiveButtonClick() { Leave(true); }
  void OnCheckButtonClick();
  void OnPromotionButtonClick();
  void OnGoOutButtonClick();

  using Self = UFFortressContextUI;
  // The background is a button as well: a click on it closes the panel.
  Ui<Button> bg{this, "bg", &Self::Close}, goOutButton{this, "goOutButton", &Self::OnGoOutButtonClick};
  Ui<Button> moveButton{this, "moveButton", &Self::OnMoveButtonClick};
  // Shares its handler with moveButton, so a change to OnMoveButtonClick changes the attack too.
  Ui<Button> attackButton{this, "attackButton", &Self::OnMoveButtonClick};
  Ui<Button> diveButton{this, "diveButton", &Self::OnDiveButtonClick};
  Ui<Button> checkButton{this, "checkButton", &Self::OnCheckButtonClick};
  Ui<Button> functionButton{this, "functionButton", &Self::OnPromotionButtonClick};  // for who leads the union
  Ui<Text> diveNumberText{this, "diveNumberText"};
  Ui<UFFortressContextUIAnim> actionButtonsRoot{this, "actionButtonsRoot"};
  Ui<Node> selectRouteUIRoot{this, "selectRouteUIRoot"};
  Cell<UFFortressContextUI_RouteSelectItem> routeSelectItem{this, "routeSelectItem"};
  Handle<UnionFightFortress> _fortress;
};
