/*
 * Offers the actions of a bounty hunt: the button for wanted players who are online, and during a
 * convoy the buttons and talk panels for either side. The player's convoy states decide what is
 * visible, and RefreshBountyHuntButtons applies them on each convoy event. Opening a panel goes
 * through ShowTalk, which closes the others; choosing a line closes the panel and sends the line
 * through BountyHuntManager. Whether talking is possible is asked when a panel opens and again
 * when a line is chosen.
 */
#include "features/town/hud/BountyHuntButtons.h"

#include "features/automatic_play/Events.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/bounty/convoy/ConvoyTalkPage.h"
#include "features/bounty/Events.h"
#include "features/prison/PrisonManager.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/Events.h"
#include "framework/events/EventManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "ui/red_points/RedPointComponent.h"

static Class<BountyHuntButtons> bountyHuntButtonsEntry{"BountyHuntButtons"};

// Returns the two convoy states as bits, so one number tells whether there is a convoy and on
// which side: 0 for none or no player, otherwise either bit or both.
static int64_t ConvoyStates() {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  if (!host) return 0;
  return (host->InState(ActionState_Convoy) ? ActionState_Convoy : 0) |
         (host->InState(ActionState_BeConvoy) ? ActionState_BeConvoy : 0);
}

// The buttons of a talk stand for its kinds, in their order.
void BountyHuntButtons::OnCreate() {
  using enum BountyHuntConvoyChatType;
  PinRedPoint(bountyHuntButton->node, msg::RedPointType::BOUNTY_HUNT_APPEAR);
  // Gives the buttons below a panel consecutive kinds from first on: the third one says first + 2.
  // Moving a button in the layout or a value in the enum therefore changes what is said.
  const auto connect = [this](Node& panel, BountyHuntConvoyChatType first, auto say) {
    int chatType = std::to_underlying(first);
    for (Button* button : panel.GetAllBelow<Button>(true)) {
      // The kind is fixed as the callback is made, so chatType advances once for each button and
      // not with each press.
      button->onClick.Add([this, say, type = BountyHuntConvoyChatType(chatType++)] { (this->*say)(type); });
    }
  };
  connect(*bhInteractUIRoot_convoyer, appeaseButton, &BountyHuntButtons::OnBountyHuntInteractItemButtonClick);
  connect(*bhInteractUIRoot_beConvoyer, beggingButton, &BountyHuntButtons::OnBountyHuntInteractItemButtonClick);
  connect(*bhReplyUIRoot, acknowledgeButton, &BountyHuntButtons::OnBountyHuntReplyItemButtonClick);
}

void BountyHuntButtons::OnEnable() {
  On(CommonEvent::ON_BOT_STATE_CHANGE, &BountyHuntButtons::RefreshBountyHuntButtons);
  for (const auto event : {CommonEvent::On_PlayerConvoyStart, CommonEvent::On_PlayerConvoyEnd,
                           CommonEvent::On_PlayerBeConvoyStart, CommonEvent::On_PlayerBeConvoyEnd}) {
    On(event, &BountyHuntButtons::RefreshBountyHuntButtons);
  }
  for (const auto event :
       {CommonEvent::SCAcceptedBountyHuntPersonList, CommonEvent::SCUpdateAcceptedBountyHuntPerson}) {
    On(event, &BountyHuntButtons::ShowHideBountyHuntButton);
  }
  BountyHuntData::RequestSyncAcceptedBountyHuntPersonList(false);
  // The panels are closed before anything is drawn, so a talk left open earlier does not come
  // back.
  ShowTalk(nullptr);
  RefreshBountyHuntButtons();
  ShowHideBountyHuntButton();
}

void BountyHuntButtons::RefreshBountyHuntButtons() {
  const int64_t states = ConvoyStates();
  bhUIRoot.SetActive(states != 0);
  // A convoy that ends takes its open talk panel with it.
  if (states == 0) ShowTalk(nullptr);
  bhSeekHelpButton.SetActive(states & ActionState_BeConvoy);
  // Equality, not a bit test: someone who convoys and is convoyed at once cannot forgive, but can
  // still seek help.
  bhForgiveButton.SetActive(states == ActionState_Convoy);
}

void BountyHuntButtons::ShowHideBountyHuntButton() {
  auto& hunt = BountyHuntManager::Instance();
  // The manager's flag and the button take the same answer, so they cannot disagree.
  hunt.EnableCheckBountyHuntTargetList = hunt.HasOnlineBountyHuntTargetPerson();
  bountyHuntButton.SetActive(hunt.EnableCheckBountyHuntTargetList);
  if (hunt.EnableCheckBountyHuntTargetList) ShowRedPoint(msg::RedPointType::BOUNTY_HUNT_APPEAR, true);
}

// Leaves at most one of the three panels open; nullptr matches none and closes them all.
void BountyHuntButtons::ShowTalk(const Node* panel) {
  for (const Ui<Node>* each : {&bhInteractUIRoot_convoyer, &bhInteractUIRoot_beConvoyer, &bhReplyUIRoot}) {
    each->SetActive(each->Get() == panel);
  }
}

void BountyHuntButtons::OnBountyHuntButtonClick() { TownAction::Press("BountyHunt"); }
void BountyHuntButtons::OnBountyHuntSeekHelpButtonClick() { PrisonManager::RequestFriendHelp(); }
void BountyHuntButtons::OnBountyHuntForgiveButtonClick() { BountyHuntManager::Instance().ForgiveBeConvoyer(); }

void BountyHuntButtons::OnBountyHuntInteractButtonClick() {
  const int64_t states = ConvoyStates();
  // The manager is asked only during a convoy. Its argument is false for opening a talk and true
  // for answering one.
  if (states == 0 || !BountyHuntManager::Instance().CheckBountyHuntInteractionAvailability(false)) return;
  // In both states at once, the convoyer's panel wins.
  ShowTalk(states & ActionState_Convoy ? bhInteractUIRoot_convoyer.Get() : bhInteractUIRoot_beConvoyer.Get());
}

void BountyHuntButtons::OnBountyHuntReplyButtonClick() {
  if (ConvoyStates() == 0 || !BountyHuntManager::Instance().CheckBountyHuntInteractionAvailability(true)) return;
  ShowTalk(bhReplyUIRoot);
}

void BountyHuntButtons::OnBountyHuntTalkButtonClick() {
  // Closed before the check, so the panels vanish even if the talk page is refused.
  ShowTalk(nullptr);
  if (BountyHuntManager::Instance().CheckBountyHuntInteractionAvailability(true)) OpenPage<ConvoyTalkPage>({});
}

void BountyHuntButtons::OnBountyHuntInteractItemButtonClick(BountyHuntConvoyChatType chatType) {
  auto& hunt = BountyHuntManager::Instance();
  ShowTalk(nullptr);
  // Asked again, since the answer may have changed while the panel stood open.
  if (hunt.CheckBountyHuntInteractionAvailability(false)) hunt.InteractConvoyChat(chatType, false);
}

void BountyHuntButtons::OnBountyHuntReplyItemButtonClick(BountyHuntConvoyChatType chatType) {
  auto& hunt = BountyHuntManager::Instance();
  ShowTalk(nullptr);
  if (hunt.CheckBountyHuntInteractionAvailability(true)) hunt.InteractConvoyChat(chatType, true);
}
