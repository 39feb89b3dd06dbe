/*
 * Declares the HUD for a home seen from above, one page that serves the player's own home, a
 * friend's and an enemy's. The Ui members tie each widget to a name, and the buttons also name the
 * method that a click runs. Control therefore comes in by three ways: the page's own opening and
 * closing, the clicks, and the messages taken by the methods that start with SC. Such a message
 * can alter the home on show through ChangeTarget, which takes the change as a function.
 */
#pragma once
#include "features/home_land/hud/HomeHud.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pictures/GroupSpriteKit.h"

// A forward declaration is enough for this header, since taskInfo holds the part only through Ui.
class UIHomeTaskPart;
// Passing this enum by value needs only its size, which is known here: a scoped enum with no
// stated type is an int. Its definition must keep that type, or the two declarations conflict.
enum class HomelandCamp;

// A home land from above: what the player has there, or what they can do to somebody else's.
class UIHomeLand : public HomeHud {
 public:
  static constexpr auto Intended = "login";  // a flight ends with the home's scene, if one is there
  static void Sample();
  void DoOpen() override;
  void DoReopen() override;
  // A return runs the very same code as a reopening, so whatever is added to DoReopen happens in
  // both cases.
  void DoReturn() override { DoReopen(); }
  void DoClose(bool immediately) override;

 private:
  // Left incomplete on purpose of the interface: SetHomeSprite takes it by reference, so its
  // fields can change without touching those who include this header.
  struct Badge;

  void SeeFromAbove();
  void Init();
  void InitMyHome();
  void RefreshMyHome();  // what is built there, or lost in a raid, shows at once
  void InitFriendHome();
  void InitEnemyHome(const msg::HomeLandDetectInfo& target);
  // The function gets the target by a reference it can write to, so a reply can alter just the
  // fields it concerns and leave the rest of the target as it was.
  void ChangeTarget(const std::function<void(msg::HomeLandDetectInfo&)>& change);  // as a reply says
  void ShowWayOut();
  void ShowOnly(HomelandCamp camp);
  void SetHomeSprite(const Badge& badge);
  void SetNewUserTaskInfo();

  void SetCoinValue();
  void SetBuildQueue();
  std::string GetCurrCream(int max) const;
  void PlayPlunderFightAnim(int stage);
  void HideClickMask() { clickMask.SetActive(false); }

  void OnClickInfo();
  void OnClickChat();
  void OnClickDress();
  void OnAddBuildQueue();
  void OnClickLeaveHomelandOverview();
  void OnClickExit();
  void LeaveEnemyHome();
  void DelayEnter();
  void OnAddEnemy();
  void OnDeleteEnemy();
  void OnViewFormation();
  void OnClickRob();
  void OnPublishOffer();
  void OnCancleOffer();
  void OnClickFightTips();
  void ShowBuildQueueContent();
  void HideBuildQueueContent() { buildQueueContent.SetActive(false); }
  void ShowCreamContent();
  void HideCreamContent() { creamContent.SetActive(false); }

  void SCAddHomeLandEnemy(const msg::SCAddHomeLandEnemy&);
  void SCDeleteHomeLandEnemy(const msg::SCDeleteHomeLandEnemy&);
  void SCPublishWantedMessage(const msg::SCPublishWantedMessage& published);
  void SCCancelWantedMessage(const msg::SCCancelWantedMessage&);
  void SCQuitHomeLand(const msg::SCQuitHomeLand&);

  // What only one kind of home shows, and the buttons beside them.
  Ui<Node> myContents{this, "myContents"}, friendContents{this, "friendContents"};
  Ui<Node> enemyContents{this, "enemyContents"}, myButtons{this, "myButtons"}, enemyButtons{this, "enemyButtons"};

  Ui<GroupSpriteKit> namePlate{this, "namePlate"}, campImg{this, "campImg"}, campIcon{this, "campIcon"};
  Ui<Node> otherMarks{this, "otherMarks"};  // what holds them: one's own home needs none
  Ui<Text> otherName{this, "otherName"};

  Ui<Text> creamValue{this, "creamValue"}, stoneValue{this, "stoneValue"}, ironValue{this, "ironValue"};
  Ui<Text> buildQueueValue{this, "buildQueueValue"}, creamFullValue{this, "creamFullValue"};
  Ui<Node> buildQueueContent{this, "buildQueueContent"}, creamContent{this, "creamContent"};
  Ui<Button> creamBtn{this, "creamBtn", &UIHomeLand::ShowCreamContent};
  // The mask is a button too: a click on it closes the panel that creamBtn opened, so the panel
  // needs no close button of its own.
  Ui<Button> creamMask{this, "creamMask", &UIHomeLand::HideCreamContent};
  Ui<Button> buildQueueBtn{this, "buildQueueBtn", &UIHomeLand::ShowBuildQueueContent};
  // Works with buildQueueBtn as creamMask does with creamBtn. Each pair has its own node, so
  // closing one panel leaves the other as it is.
  Ui<Button> buildQueueMask{this, "buildQueueMask", &UIHomeLand::HideBuildQueueContent};
  Ui<Button> addQueueBtn{this, "addQueueBtn", &UIHomeLand::OnAddBuildQueue};
  Ui<UIHomeTaskPart> taskInfo{this, "taskInfo"};

  Ui<Button> infoBtn{this, "infoBtn", &UIHomeLand::OnClickInfo}, chatBtn{this, "chatBtn", &UIHomeLand::OnClickChat};
  Ui<Button> dressBtn{this, "dressBtn", &UIHomeLand::OnClickDress};
  Ui<Button> walkBtn{this, "walkBtn", &UIHomeLand::OnClickLeaveHomelandOverview};
  Ui<Button> exitBtnName{this, "exitBtnName", &UIHomeLand::OnClickExit};

  Ui<Text> robCream{this, "robCream"};
  Ui<Button> robBtn{this, "robBtn", &UIHomeLand::OnClickRob};
  Ui<Button> formationBtn{this, "formationBtn", &UIHomeLand::OnViewFormation};
  // Adding and removing have a button and a handler each, here and for the offers below, so a
  // handler need not find out which of the two was meant.
  Ui<Button> btnAddEnemy{this, "btnAddEnemy", &UIHomeLand::OnAddEnemy};
  Ui<Button> btnRemoveEnemy{this, "btnRemoveEnemy", &UIHomeLand::OnDeleteEnemy};
  Ui<Button> btnPublishOffer{this, "btnPublishOffer", &UIHomeLand::OnPublishOffer};
  Ui<Button> btnRemoveOffer{this, "btnRemoveOffer", &UIHomeLand::OnCancleOffer};
  Ui<Button> btnTips{this, "btnTips", &UIHomeLand::OnClickFightTips};
  Ui<Node> warPunishTips{this, "warPunishTips"};
  Ui<Node> clickMask{this, "clickMask"};  // while the raid is shown
};
