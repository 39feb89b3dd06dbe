/*
 * Turns the reply about an opened box into rewards on the screen, at a moment that depends on the
 * kind of box. The rewards join the level's list at once in each accepted case, and only their
 * showing waits. The waits run on CoroutineManager and not on a page, so they don't depend on the
 * page that received the reply. box and opening describe the one chest in progress, and RemoveBox
 * clears both.
 */
#include "features/copies/run_map/RunMapFinds.h"

#include "common/Controls.h"
#include "features/rewards/ShowReceived.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "queries/RaidMainStoryEnemyBlo.h"
#include "scene/level/GameBoxManager.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/states/States.h"

bool RunMapFinds::Receive(const msg::SCOpenRunMapRaidBox& opened) {
  enum { Chest = 1, Resource, AtOnce };
  const int type = FieldOr(RaidMainStoryEnemyBlo::GetBoxInfo(opened.boxId), &TableRaidRunMapBox::boxType, 0);
  // A box that is not in the table gives 0 and is refused here, before its rewards are listed.
  if (type < Chest || type > AtOnce) return false;
  const ItemList rewards = opened.rewards;
  auto& all = MainSceneDataManager::Instance().allRewards;
  all.insert(all.end(), rewards.begin(), rewards.end());
  if (type == AtOnce) ShowReceived(rewards);
  if (type == Resource) CoroutineManager::Instance().Run(WaitForResAnim(rewards, opened.boxId));
  if (type != Chest) return false;

  // A chest that is still opening gives way to the new one; its popup is lost, but its rewards are
  // already in the list.
  RemoveBox();
  box = GameBoxManager::Instance().FindBox(opened.boxId);
  if (box) box->Open();
  opening = CoroutineManager::Instance().Run(WaitForBoxAnim(rewards));
  return true;
}

Routine RunMapFinds::WaitForBoxAnim(ItemList rewards) {
  // The hold lasts as long as this object, which lives in the routine until its end.
  const Hold standing = CommonMethod::HoldPlayer();
  co_await Seconds(chestSeconds);
  ShowReceived(std::move(rewards));
  // Cleared before RemoveBox, which stops whatever opening refers to; otherwise the routine would
  // stop itself here.
  opening = {};
  RemoveBox();
}

Routine RunMapFinds::WaitForResAnim(ItemList rewards, int resId) {
  const Handle<Player> player = GamePlayerManager::Instance().PlayerObj;
  const Handle<Resource> resource = GamePickManager::Instance().FindResByResDetailId(resId);
  const auto picking = std::make_shared<PickStateData>();
  // The state takes milliseconds: 2 seconds become 2000.
  picking->time = static_cast<int>(gatheringSeconds * 1000);
  picking->guid = resource ? resource->GUID : 0;
  if (player) player->AddState(PostureState_Pick, picking);
  co_await Seconds(gatheringSeconds);
  // The player and the resource are tested again after the wait, since either may have gone in the
  // meantime.
  if (player) player->AddState(PostureState_Idle);  // which also takes off the bar
  CommonMethod::ResetJoystick();
  ShowReceived(std::move(rewards));
  if (resource) GamePickManager::Instance().DestroyObj(resource->GUID);
}

void RunMapFinds::LoseOpeningBox() {
  if (!opening.Done()) RemoveBox();
}

void RunMapFinds::RemoveBox() {
  // The member is emptied before the stop, so it no longer refers to the routine being stopped.
  std::exchange(opening, {}).Stop();
  if (box) GameBoxManager::Instance().DestroyObj(box->GUID);
  box = {};
}
