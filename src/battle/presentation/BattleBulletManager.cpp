/*
 * Passes chat messages on to the scrolling comments while a battle runs. OnBattleBegin reads this
 * player's saved choice, and SwitchBullet adds or removes the listener to match. OnBattleEnd
 * writes the choice back and stops listening.
 */
#include "battle/presentation/BattleBulletManager.h"

#include "base/Text.h"
#include "battle/Events.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "engine/device/Preferences.h"
#include "features/chat/ChannelChatPageParam.h"
#include "framework/events/EventManager.h"
#include "story/comments/BulletManager.h"
#include "tables/TableConfig.h"

namespace {
constexpr std::string_view voiceHead = "Voice", textHead = "Text";
constexpr int colorOfNearby = 0, colorOfTeam = 2;

std::string ChoiceKey() { return fmt::format("BattleBullet{}", Me().playerId); }

std::string_view WordsOf(std::string_view content) {
  if (!content.starts_with(voiceHead)) return text::Cut(content, textHead.size());
  const auto parts = text::Split(content, TableConfig::VoiceTextHead, text::Empty::Drop);
  // Empty parts are dropped, so there may be no last part to take; the words are then empty.
  return parts.empty() ? "" : parts.back();
}
}

void BattleBulletManager::SwitchBullet(bool switched) {
  _bulletSwitch = switched;
  constexpr auto event = CommonEvent::ON_BATTLE_BULLET_MSG;
  // Removing first keeps a second switch-on from adding the listener twice.
  EventManager::RemoveEventListener(event, this, &BattleBulletManager::DisplayBullet);
  if (switched) EventManager::AddEventListener(event, this, &BattleBulletManager::DisplayBullet);
}

// Only a saved "False" switches it off; any other text counts as on.
void BattleBulletManager::OnBattleBegin() { SwitchBullet(ThePreferences().Text(ChoiceKey()) != "False"); }

void BattleBulletManager::OnBattleEnd() {
  // Saved first, since the switch-off below sets _bulletSwitch to false and the player's choice
  // would be lost.
  ThePreferences().Set(ChoiceKey(), _bulletSwitch ? "True" : "False");
  SwitchBullet(false);
}

void BattleBulletManager::DisplayBullet(int64_t fromGUID, ChatType chatType, const std::string& content,
                                        const std::string& playerName) {
  BulletManager::DisplayBullet(fmt::format("{}: {}", playerName, WordsOf(content)),
                               chatType == ChatType::Chanel_Current ? colorOfNearby : colorOfTeam,
                               content.starts_with(voiceHead), fromGUID == Me().playerId);
}
