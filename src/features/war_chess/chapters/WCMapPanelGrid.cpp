/*
 * Shows one chapter's state on the map and reports taps on it. SetData finds the table row, on
 * which everything else depends, then draws the chapter as a training or a main one. A tap goes
 * out as an event with the chapter's id, and the page decides whether the ship sails.
 */
#include "features/war_chess/chapters/WCMapPanelGrid.h"

#include "base/Log.h"
#include "engine/templates/Class.h"
#include "features/war_chess/chapters/WCChapterData.h"
#include "features/war_chess/Events.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "queries/TableWarChessBlo.h"

static Class<WCMapPanelGrid> wcMapPanelGridEntry{"WCMapPanelGrid"};

bool WCMapPanelGrid::IsEndGrid() const { return ChapterId() == WCChapterData::Instance().GetCurChapterId(); }

void WCMapPanelGrid::SetData(const msg::WarChessInfo& info) {
  _tableChapter = TableWarChessBlo::GetWarChessChapter(info.chapterId);
  // Also brings back a grid that was hidden for lack of a chapter; one without a table row is
  // hidden.
  node.SetActive(_tableChapter);
  if (!_tableChapter) return;
  nameText = std::string(_tableChapter->chapterName);
  gridIcon = _tableChapter->chapterBackground;
  if (_tableChapter->isTrainChapter) {
    ShowTraining(info);
  } else {
    ShowMain(info);
  }
}

void WCMapPanelGrid::ShowTraining(const msg::WarChessInfo& info) {
  // A training ground shows its enemy only while it is open today and not yet won; closed on this
  // day, it shows the lock.
  const bool isToday = info.isToday == 1, isWaiting = isToday && info.state == 0;
  lockObj.SetActive(!isToday);
  subGrid.SetActive(isWaiting);
  // Cleared before a new one may start, so a ground that is won or closed loses its old effect.
  _subGridEffect.Clear();
  if (isWaiting) PlayEnemy();
}

void WCMapPanelGrid::PlayEnemy() {
  const auto effect = text::Parse<int>(_tableChapter->enemyIcon);
  // The column holds text; without a number in it the ground stays without an effect.
  if (!effect) {
    return Log::Error("chapterId为：{}，enemyIcon现在表数据为：{}，正确的应该为数字。", _tableChapter->chapterId,
                      _tableChapter->enemyIcon);
  }
  _subGridEffect =
      CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId{*effect}, subGrid ? subGrid.Get() : &node);
}

void WCMapPanelGrid::ShowMain(const msg::WarChessInfo& info) {
  // Any state but 0 counts as passed, while holdObj needs exactly 1. A chapter neither passed nor
  // current is locked and its picture greyed.
  const bool isHere = IsEndGrid(), isPassed = info.state != 0;
  lockObj.SetActive(!isPassed && !isHere);
  onFightObj.SetActive(isHere);
  selectObj.SetActive(isHere);
  holdObj.SetActive(info.state == 1);
  gridIcon->Picture()->SetColor(isPassed || isHere ? Color::white : Color{0.73f, 0.73f, 0.73f, 1});
}

// The panel calls this on every grid with the same id, so the previous choice goes dark as the new
// one lights up.
void WCMapPanelGrid::SetSelectObj(int chapterId) { selectObj.SetActive(chapterId == ChapterId()); }

void WCMapPanelGrid::Select() {
  if (_tableChapter) EventManager::TriggerEvent(CommonEvent::ON_WC_CHAPTER_SELECT, ChapterId());
}
