/*
 * Lets the two players of a convoy exchange ready-made lines. HearChat shows a line as a bubble
 * and remembers the partner's last one; a reply needs that line and uses it up.
 * CheckBountyHuntInteractionAvailability tells whether the player may speak now, and
 * InteractConvoyChat picks a random line and sends its text id. OwnSide decides from the
 * character's state which of the manager's fields belong to the player.
 */
#include "data/common/Arguments.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/bounty/convoy/TableBountyHuntBlo.h"
#include "features/bounty/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneNames.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

// What the player's side of a convoy has heard and said.
struct BountyHuntManager::Side {
  int64_t partner, self;
  // These refer to the manager's own fields, so writing through a Side changes what the manager
  // remembers.
  std::string& toAnswer;
  bool& hasReplied;
};

std::optional<BountyHuntManager::Side> BountyHuntManager::OwnSide() {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  // Each side answers what the other said last; outside both states there is no side.
  if (host && host->InState(ActionState_Convoy))
    return Side{host->BeConvoyGuid, host->ConvoyGuid, BeConvoyerLastChatTextId, IsConvoyerRepliedAtLeastOnce};
  if (host && host->InState(ActionState_BeConvoy))
    return Side{host->ConvoyGuid, host->BeConvoyGuid, ConvoyerLastChatTextId, IsBeConvoyerRepliedAtLeastOnce};
  return std::nullopt;
}

void BountyHuntManager::HearChat() {
  On(CommonEvent::ON_SE_ConvoyChat, [this](const SceneEventArgs& args) {
    const auto speaker = CommonMethod::TryGetSceneEventArg<int64_t>(args, "__guid__");
    const auto line = CommonMethod::TryGetSceneEventArg<std::string>(args, "text");
    if (!speaker || !line) return;
    GameObj* object = GameObjManager::FindObjectScanAll(*speaker);
    const std::string words = CommonMethod::ConvertSpecialName(TableTextBlo::TransferText(*line));
    if (object && !words.empty()) object->PlayBubble(words);

    const auto side = OwnSide();
    if (!side) return;
    // The untranslated text is kept, because replies are looked up by it.
    if (*speaker == side->partner) side->toAnswer = *line;
    // Set when the player's own line arrives as an event, not when it is sent.
    if (*speaker == side->self && TableBountyHuntBlo::IsReplyText(*line)) side->hasReplied = true;
  });
}

bool BountyHuntManager::CheckBountyHuntInteractionAvailability(bool isReply) {
  if (!GamePlayerManager::Instance().PlayerObj) return false;
  const int64_t rest =
      TableConfig::bountyhuntConvoyChatCD - (ServerTimerTool::CurrentUTCJavaTime() - lastInteractConvoyChatTime);
  if (rest > 0) {
    Tip(T("BountyHunt_Convoy_Interaction_Cooldown", fmt::format("{:.1f}", static_cast<double>(rest) / 1000)));
    return false;
  }
  const auto side = OwnSide();
  if (!side) return false;
  if (!isReply || !side->toAnswer.empty()) return true;
  if (const GameObj* partner = GameObjManager::FindObjectScanAll(side->partner)) {
    // hasReplied only chooses the words of the tip; the reply is refused either way.
    Tip(T(side->hasReplied ? "BountyHunt_Convoy_Interaction_CannotReply2" : "BountyHunt_Convoy_Interaction_CannotReply",
          partner->ObjName));
  }
  return false;
}

void BountyHuntManager::InteractConvoyChat(BountyHuntConvoyChatType chatType, bool isReply) {
  lastInteractConvoyChatTime = ServerTimerTool::CurrentUTCJavaTime();
  const auto side = OwnSide();
  if (!side || (isReply && side->toAnswer.empty())) return;
  const int type = std::to_underlying(chatType);
  if (!isReply) return SendConvoyChat(TableBountyHuntBlo::GetRandomTableBountyHuntChatText(type));
  const auto answer = TableBountyHuntBlo::GetRandomTableBountyHuntChatReplyText(side->toAnswer, type);
  if (answer.empty()) return;
  // Cleared only once an answer is found, so a line without a matching reply stays open and an
  // answered one cannot be answered twice.
  side->toAnswer.clear();
  SendConvoyChat(answer);
}

void BountyHuntManager::SendConvoyChat(std::string_view textId) {
  if (!textId.empty()) NetSceneReference::SendSceneTriggerEvent("ON_SE_ConvoyChat", fmt::format("text:{}", textId));
}
