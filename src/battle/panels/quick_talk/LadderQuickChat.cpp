/*
 * Lets a player in a ladder battle send a mood and shows the lines that come back. A tapped item
 * calls SendMood, which asks the server; the answer reaches SCIntegralChat, which fills the bubble
 * of one side and, for the player's own line, closes the list through an event. The time of the
 * last send is shared by SendMood, which refuses during the cooldown, and by OnFrame, which draws
 * it on the items.
 */
#include "battle/panels/quick_talk/LadderQuickChat.h"

#include "base/Clock.h"
#include "battle/BattleManager.h"
#include "battle/Events.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/integral_arena.h"
#include "tables/TableConfig.h"
#include "tables/TableIntegraChat.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

void QuickChatItem::Send() { node.GetAbove<LadderQuickChat>()->SendMood(moodId); }

void LadderQuickChat::OnEnable() {
  const bool isOffered = BattleManager::Instance().IsLadderFight() && TableConfig::LadderChatSwitch != 0;
  quickChatButton.SetActive(isOffered);
  if (!isOffered) return;
  On(&LadderQuickChat::SCIntegralChat);
  On(CommonEvent::ON_Ladder_Battle_CHAT, &LadderQuickChat::SetOpenState);
}

void LadderQuickChat::SetOpenState(bool isOpen) {
  content.SetActive(isOpen);
  if (!isOpen) return;
  // Neighbouring rows of one mood give one entry, so the rows of a mood must stand together in the
  // table: moods 1, 1, 2 give two entries, but 1, 2, 1 would give three.
  std::vector<const TableIntegraChat*> moods;
  for (const TableIntegraChat* line : tableIntegraChatDao) {
    if (moods.empty() || moods.back()->mood != line->mood) moods.push_back(line);
  }
  prefab.Show(moods, [](QuickChatItem& item, const TableIntegraChat* line) {
    item.moodId = line->mood;
    item.icon = line->moodName;
  });
}

float LadderQuickChat::CoolDownLeft() const {
  // Leaving here when no cooldown is set also keeps the division below from a zero divisor.
  if (!clickTime || TableConfig::LadderChatClickCD <= 0) return 0;
  // With a cooldown of 5, of which 2 have passed, 1 - 2/5 leaves 0.6.
  return Clamp01(1 - static_cast<float>(TheClock().time - *clickTime) / TableConfig::LadderChatClickCD);
}

void LadderQuickChat::OnFrame() {
  for (QuickChatItem* item : prefab.Shown()) item->Mask->SetFill(CoolDownLeft());
}

void LadderQuickChat::SendMood(int mood) {
  if (CoolDownLeft() > 0) return Tip(T("LadderChatCD"));
  // The cooldown starts with the request, not with the answer, so quick taps can't send several.
  clickTime = TheClock().time;
  Ask(msg::CSIntegralChat{.mood = mood});
}

void LadderQuickChat::SCIntegralChat(const msg::SCIntegralChat& chat) {
  const TableIntegraChat* line = tableIntegraChatDao.GetById(chat.chatId);
  if (!line) return;
  const bool isOwn = chat.senderId == Me().playerId;
  Running& bubble = isOwn ? leftBubble : rightBubble;
  // The earlier routine must end first, or its pending hide would take the new line away too soon.
  bubble.Stop();
  bubble = Run(ShowChatInfo(isOwn ? *leftChatText : *rightChatText, std::string(line->chatInfo)));
  if (isOwn) EventManager::TriggerEvent(CommonEvent::ON_Ladder_Battle_CHAT, false);
}

Routine LadderQuickChat::ShowChatInfo(Text& bubble, std::string line) {
  bubble.SetText(std::move(line));
  bubble.node.SetActive(true);
  co_await Seconds(TableConfig::LadderChatInfoCD);
  bubble.node.SetActive(false);
}
