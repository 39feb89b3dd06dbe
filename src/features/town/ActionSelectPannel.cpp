#include "features/town/ActionSelectPannel.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/events/EventManager.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "scene/Events.h"
#include "scene/GameObjActionManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableConfig.h"
#include "ui/pictures/TextureKit.h"

static Class<ActionSelectItem> actionSelectItemEntry{"ActionSelectItem"};
static Class<ActionSelectPannel> actionSelectPannelEntry{"ActionSelectPannel"};

void ActionSelectItem::SetData(const TableHeroSceneAction& row, ActionSelectPannel& parent) {
  _cache = &row;
  _parent = parent;
  DescTxt = std::string(row.animText);
  DescIcon = row.animIcon;
  Mask->SetFill(0);
}

void ActionSelectItem::Play() {
  Player* host = GamePlayerManager::Instance().PlayerObj;
  if (!_cache || !host || host->ModelId != _cache->modelId) return;
  if (!GameObjActionManager::Instance().BroadcastPlayerAction(host->GUID, _cache->id)) return;
  const auto display = std::make_shared<DisplayStateData>();
  display->animeName = _cache->animName;
  host->AddState(PostureState_Display, display);
  if (_parent) _parent->OnCDTime();
}

void ActionSelectItem::PlayMask() {
  Mask->SetFill(1);
  _startCountDown = true;
}

void ActionSelectItem::OnFrame() {
  if (!_startCountDown) return;
  const double since = TheClock().time - GameObjActionManager::Instance().LastBroadCastActionTime().value_or(0);
  _startCountDown = since < TableConfig::SceneEmojiAnimCD;
  Mask->SetFill(_startCountDown ? static_cast<float>(1 - since / TableConfig::SceneEmojiAnimCD) : 0);
}

void ActionSelectPannel::OnEnable() {
  if (!SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_HeroActionEmoji)) {
    return node.SetActive(false);
  }
  On(CommonEvent::ON_PlayerEnterRunState, [this] { SetOpenState(false); });
  On(CommonEvent::RIDE_MOUNT_STATE, [this](bool) {
    Init();
    if (!_canOpen) SetOpenState(false);
  });
}

void ActionSelectPannel::Init() {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  _modelId = host ? host->ModelId : 0;
  isForRiding = host && host->inTheRiding();
  const auto emotes = TableHeroSceneActionBlo::GetEmojiActions(_modelId, isForRiding);
  _canOpen = !emotes.empty();
  Prefeb.Show(emotes, [this](ActionSelectItem& item, const auto* row) { item.SetData(*row, *this); });
}

// Hidden behind a page, it does not hear that the player has mounted.
void ActionSelectPannel::SetOpenState(bool open) {
  const Player* host = open ? GamePlayerManager::Instance().PlayerObj.Get() : nullptr;
  if (host && (host->ModelId != _modelId || host->inTheRiding() != isForRiding)) Init();
  if (!open || _canOpen) Content.SetActive(open);
}

void ActionSelectPannel::OnCDTime() {
  for (const auto& item : Prefeb.Shown()) item->PlayMask();
}
