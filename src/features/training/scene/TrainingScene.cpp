/*
 * Passes heroes, views and progress on to the stands and lets the sign boards lead between the two
 * views. A board only reports the wanted view through OnClickBoard; the switch itself needs a call
 * to ShowView.
 */
#include "features/training/scene/TrainingScene.h"

#include "startup/loading/Curtain.h"

static Class<TrainingScene> trainingSceneEntry{"TrainingScene"};

void TrainingScene::SetHeroes(const Heroes& heroes) {
  // Stands beyond the last hero get null and become empty.
  for (int i = 0; i < _BattleHeros.Count(); ++i) _BattleHeros[i].InitData(At(heroes, i));
}

void TrainingScene::Clear() {
  for (TrainingStand* stand : _BattleHeros) stand->ClearHeroModel();
}

void TrainingScene::ShowView(int view) {
  for (TrainingStand* stand : _BattleHeros) stand->node.SetActive(view == Train && !stand->IsEmpty());
  inheritBoard.SetActive(view == Train);
  trainBoard.SetActive(view == Inherit);
}

void TrainingScene::OpenProgress(int heroId, int progress) {
  CloseProgress();
  // Empty stands have id 0, so a heroId of 0 must not match.
  for (TrainingStand* stand : _BattleHeros)
    if (heroId != 0 && stand->GetHeroId() == heroId) stand->OpenModelProgress(progress);
}

void TrainingScene::CloseProgress() {
  for (TrainingStand* stand : _BattleHeros) stand->CloseModelProgress();
}

Routine TrainingScene::WaitBoardEffect(int view) {
  constexpr float secondsOfStep = 0.5f;
  // Held until the routine ends, so the view changes half a second in, with the curtain still
  // down.
  const Hold curtain = LowerCurtain();
  co_await Seconds(secondsOfStep);
  OnClickBoard(view);
  co_await Seconds(secondsOfStep);
}
