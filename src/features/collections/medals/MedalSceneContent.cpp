/*
 * Lists the battle scenes of the table with the time left on each, and shows the chosen one at the
 * right. The first opening asks the server, whose reply builds the list; a press on a scene only
 * moves the choice and draws the list again. Using or giving up a scene is a request, and the
 * marks change when the reply brings the new map id. The right side is drawn from within the
 * drawing of the list, so one call of RefreshLeftUI renews both.
 */
#include "features/collections/medals/MedalSceneContent.h"

#include "battle/FightType.h"
#include "data/common/Times.h"
#include "network/Talk.h"
#include "protocol/battle.h"
#include "startup/GameMain.h"
#include "tables/TablePersonFightMap.h"
#include "ui/pictures/ShowPicture.h"

static Class<MedalSceneItem> medalSceneItemEntry{"MedalSceneItem"};
static Class<MedalSceneContent> medalSceneContentEntry{"MedalSceneContent"};

// An end time of 0 or below, such as the -1 of a scene the reply did not name, counts as no time
// left.
static TimeSpan LeftOf(const SceneData& data) {
  return data.endTime > 0 ? CommonMethod::ConvertUnixTimeToTimeSpan(data.endTime, true) : TimeSpan();
}

void MedalSceneItem::RefreshUI(const SceneData& data, bool isSelected, bool isUsed) {
  TxtName = std::string(data.fightmap->name);
  spriteKitIcon = data.fightmap->heroicon;
  objSelect->SetActive(isSelected);
  objZhuangBei->SetActive(isUsed);
  objLock->SetActive(!data.isUnlock);
  const TimeSpan left = LeftOf(data);
  TxtTime.SetActive(left > TimeSpan());
  if (left > TimeSpan()) TxtTime = CommonMethod::GetTimeStringTwo(left);
}

void MedalSceneContent::RegisterEvent() {
  On(&MedalSceneContent::SCGetUnlockFightMapId);
  On([this](const msg::SCSetCurrFightMapId& reply) {
    currMapId = reply.currMapId;
    RefreshLeftUI();
  });
  On([](const msg::SCPveFightPreview&) { GameMain::ToBattle(FightType::FightPreview); });
}

void MedalSceneContent::OnOpen() {
  if (scenes.empty()) Ask(msg::CSGetUnlockFightMapId{});
}

void MedalSceneContent::SCGetUnlockFightMapId(const msg::SCGetUnlockFightMapId& reply) {
  currMapId = reply.currMapId;
  scenes.clear();
  // Scenes the reply does not name are listed too: they keep endTime -1 and so stay locked.
  for (const auto* row : tablePersonFightMapDao) {
    auto& scene = scenes.emplace_back(SceneData{.fightmap = row});
    const auto unlocked = Find(reply.unlockFightMapIds, &msg::UnlockFightMapInfo::mapId, row->FightMapId);
    if (unlocked) scene.endTime = unlocked->endTime;
    scene.isUnlock = LeftOf(scene) > TimeSpan();
  }
  if (scenes.empty()) return;
  selectMapId = scenes.front().fightmap->FightMapId;
  RefreshLeftUI();
}

void MedalSceneContent::RefreshLeftUI() {
  senceItem.Show(scenes, [this](MedalSceneItem& item, const SceneData& scene) {
    // Taken by value into the callback, because scene refers into a vector that the next reply
    // clears.
    const int id = scene.fightmap->FightMapId;
    item.RefreshUI(scene, id == selectMapId, id == currMapId);
    item.callBack = [this, id] {
      selectMapId = id;
      RefreshLeftUI();
    };
    if (id == selectMapId) RefreshRightUI(scene);
  });
}

void MedalSceneContent::RefreshRightUI(const SceneData& data) {
  const auto& row = *data.fightmap;
  ShowFace(*spriteKitIcon, row.bigicon);
  mapName = std::string(row.name);
  mapDes = std::string(row.desc);
  mapGet = std::string(row.getInfo);
  buffIcon.SetActive(row.fightBuffId != 0);
  buffDesc.SetActive(row.fightBuffId != 0);
  if (row.fightBuffId != 0) {
    buffDesc = std::string(row.buffdesc);
    ShowPicture(*buffIcon, TextureType::SKILL, row.skillicon);
  }
  btnUse.SetActive(data.isUnlock && row.FightMapId != currMapId);
  btnDelete.SetActive(row.FightMapId == currMapId);
}

void MedalSceneContent::OnClickUseBtn() { Ask(msg::CSSetCurrFightMapId{.currMapId = selectMapId}); }
// Map id 0 asks for no scene to be used.
void MedalSceneContent::OnClickDeleteBtn() { Ask(msg::CSSetCurrFightMapId{.currMapId = 0}); }

void MedalSceneContent::FightPve() {
  constexpr int group = 9008;
  // Does not ask for isUnlock: a locked scene can be tried out too, and the battle begins with the
  // reply.
  Ask(msg::CSPveFightPreview{.groupId = group, .mapId = selectMapId});
}
