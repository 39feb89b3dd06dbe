/*
 * Announces a buff as it mounts, by a popup, a feature effect, sounds or an event. The functions
 * keep no state of their own and have nothing to undo when the buff goes.
 */
#include "battle/buffs/functions/BuffNoticeFunctions.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "battle/entrance/FeatureEffectManager.h"
#include "battle/Events.h"
#include "battle/panels/popups/PopupTextArgs.h"
#include "battle/units/BattleHero.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "tables/TableBuffView.h"

void PopupInfoBuffFunction::OnBuffMount() {
  PopupTextArgs popup{.content = std::string(dictData->TipWord),
                      .t = PopupTextType::TEXTURE,
                      .mounter = mounter(),
                      .curve = PopupTextCurveType::TipCurve};
  // A text such as "120,40" gives width 120 and height 40. With any other number of parts the
  // popup keeps its default size, and a part that is no number becomes 0.
  if (const auto size = text::Split(dictData->TipWordSize, ","); size.size() == 2) {
    popup.width = text::ParseOr(size[0], 0.f);
    popup.height = text::ParseOr(size[1], 0.f);
  }
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_POPUP_TEXT_SHOW, popup);
}

void BuffFeatureEffectFunction::OnBuffMount() {
  FeatureEffectManager::Instance().PlayFeatureEffect(dictData->BuffFeatureEffectId, mounter().camp);
}

void BuffPlayAudioFunction::OnBuffMount() {
  for (const auto sound : dictData->Audios) AudioTool::Instance().LoadAndPlayAudioEffect(std::string(sound));
}

void BuffToughnessShieldFunction::OnBuffMount() {
  // The event carries the unit alone and nothing from the row.
  EventManager::TriggerEvent(CommonEvent::ON_TOUGHNESS_SHIELD, &mounter());
}
