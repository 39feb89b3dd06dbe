/*
 * Offers the scenes where the boss can be found and takes the player to the chosen one. The scene
 * ids live in the shared manager; the page shows them on opening and again whenever the manager
 * reports news. A click on a map only marks it, and its go button starts the journey: directly
 * within the present scene, or behind an effect and a curtain to another one, with the boss pages
 * closed on the way.
 */
#include "features/bosses/invade/HeadInvadeHauntPage.h"

#include "common/Walks.h"
#include "features/bosses/invade/TeamBossActivityManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/TableSceneBlo.h"
#include "scene/SceneManager.h"
#include "startup/loading/Curtain.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<HeadInvadeHauntPage> headInvadeHauntPageEntry{"HeadInvadeHauntPage", PopUp};
static Class<HeadInvadeMap> headInvadeMapEntry{"HeadInvadeMap"};

void HeadInvadeMap::Show(int sceneId) {
  const auto* row = TableSceneBlo::GetTableSceneClient(sceneId);
  // An unknown scene clears picture and name, so that nothing of an earlier one remains.
  ShowPicture(*mapImg, TextureType::WORLDMAP, row ? row->shanxingIcon : "");
  mapName = row ? std::string(row->sceneText) : "";
}

void HeadInvadeMap::Choose(bool isChosen) {
  selectImg.SetActive(isChosen);
  goBtn.SetActive(isChosen);
}

static std::vector<int> Haunts() {
  // Gives a copy, empty until the ids have arrived.
  return TeamBossActivityManager::Instance().sceneMapIds.value_or(std::vector<int>());
}

void HeadInvadeHauntPage::Sample() { TeamBossActivityManager::Instance().sceneMapIds = {2001, 2002, 2003}; }

void HeadInvadeHauntPage::DoOpen() {
  QXPage::DoOpen();
  UGUITweenAlpha::Begin(*content, 0.5f, 1).from = 0;
  // After a journey within the scene the page below it asks anew.
  auto& news = TeamBossActivityManager::Instance().OnBossInfoUpdate;
  const Callback<void()> show(this, &HeadInvadeHauntPage::ShowHaunts);
  news.Add(show);
  // The manager outlives the page, so the callback has to be taken out again when the page closes.
  Lasting().Add([&news, show] { news.Remove(show); });
  ShowHaunts();
}

void HeadInvadeHauntPage::ShowHaunts() {
  maps.Show(Haunts(), [this](HeadInvadeMap& map, int sceneId, int i) {
    map.Show(sceneId);
    map.onClick = [this, i] { OnClickMap(i); };
    map.onGo = {this, &HeadInvadeHauntPage::OnClickGoto};
  });
  // Each refill chooses anew: the second of several maps, the only one of one, and -1 for none.
  // The cast comes before the subtraction, since an unsigned 0 - 1 would be huge.
  OnClickMap(std::min<int>(1, static_cast<int>(Haunts().size()) - 1));
}

void HeadInvadeHauntPage::OnClickMap(int index) {
  mapIndex = index;
  for (int i = 0; i < maps.Count(); ++i) maps[i].Choose(i == index);
}

static void TravelTo(int sceneId) { CommonMethod::Transfer2SceneWithBar(sceneId, {}, true); }

void HeadInvadeHauntPage::OnClickGoto() {
  // At gives a pointer into this copy, so it has to stay in a variable while sceneId is used.
  const auto haunts = Haunts();
  const int* sceneId = At(haunts, mapIndex);
  const auto scene = SceneManager::Instance().currentScene;
  if (!sceneId) return;
  // Without a current scene the journey counts as one to another scene.
  if (scene && scene->SceneID == *sceneId) {
    TravelTo(*sceneId);
  } else {
    Run(LeaveFor(*sceneId));
  }
}

// Until the page closes.
void HeadInvadeHauntPage::GiveWayTo(Node& effect) {
  for (Node* part : node.Children()) {
    // The part that holds the effect stays visible. Parts that are hidden already are passed over,
    // or closing the page would show them.
    if (!part->Active() || effect.IsBelow(*part)) continue;
    part->SetActive(false);
    Lasting().Add([part = Handle(*part)] {
      if (part) part->SetActive(true);
    });
  }
}

Routine HeadInvadeHauntPage::LeaveFor(int sceneId) {
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::SimulationBattle_Close, &node,
                                                      [self = Handle(*this)](Node* effect) {
                                                        // The callback may come after the page has gone or
                                                        // been hidden, hence the handle and the check.
                                                        if (self && self->IsActive() && effect)
                                                          self->GiveWayTo(*effect);
                                                      });
  co_await Seconds(1);
  // The curtain is held until the routine ends, so it covers the closing of both pages and the
  // start of the journey.
  const Hold curtain = LowerCurtain();
  co_await Seconds(0.2f);
  PageManager::Instance().ClosePage("HeadInvadePage", true);
  Close();
  // This needs only the routine's own copy of the id, nothing of the page that was just closed.
  TravelTo(sceneId);
}
