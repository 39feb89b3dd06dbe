/*
 * Plays one round of searching a picture for objects. The start message fills the page and begins
 * a countdown, after which Tick runs the clock and taps count. A tap travels from FindItemPicture
 * as parts of width and height to CheckClickHit, which names the object there to the server; the
 * answer corrects the time, sets the score and shows the next object. The server's end message
 * closes the round, also when time has run out. Level, difficulty and objects are read from
 * FindItemManager, so StartGame has to come before the page opens.
 */
#include "features/mini_games/find_item/FindItemGamePage.h"

#include "base/Clock.h"
#include "engine/routines/Errand.h"
#include "features/mini_games/Events.h"
#include "features/mini_games/find_item/FindItemObjectAreaBlo.h"
#include "queries/FindItemCopyBlo.h"
#include "queries/FindItemObjectBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

using namespace CommonEvent;

static PageClass<FindItemGamePage> findItemGamePageEntry{"FindItem/FindItemGamePage"};
static Class<FindItemPicture> findItemPictureEntry{"FindItemPicture"};

static FindItemManager& Search() { return FindItemManager::Instance(); }

void FindItemPicture::OnClick(PointerEvent& event) {
  const auto area = node.rect->Area();
  const Vec3 local = node.ToLocal(event.hit.point);
  const Vec2 size = area.Size();
  // A picture without extent would cause a division by zero below.
  if (size.x <= 0 || size.y <= 0) return;
  const Vec2 corner = area.Center() - size / 2;
  // The y axis is turned over here, since local y grows upwards. In a picture of 400 by 200
  // centred on 0,0 the corner is -200,-100, so a tap at local 100,50 becomes 0.75 across and 1 -
  // 0.75 = 0.25 down.
  tapped.Fire({(local.x - corner.x) / size.x, 1 - (local.y - corner.y) / size.y});
}

void FindItemGamePage::Sample() {
  // The level must be set first, because DoOpen closes the page when it is 0.
  Search().StartGame(1, 1);
  Tell(msg::CSFindItemStartGame{.levelId = 1, .difficulty = 1});
}

void FindItemGamePage::DoOpen() {
  QXPage::DoOpen();
  if (Search().currentLevelId == 0) return Close();  // it has ended during a fight
  On(FIND_ITEM_GAME_START_RECEIVED, &FindItemGamePage::OnGameStartReceived);
  On(FIND_ITEM_CLICK_RESULT_RECEIVED, &FindItemGamePage::OnClickResultReceived);
  On(FIND_ITEM_GAME_END_RECEIVED, &FindItemGamePage::OnGameEndReceived);
  isPlaying = false;
  remainTime = 0;
  HideAllCountdownImages();
  // The start event may have fired before the page listened. Objects already present prove that,
  // as StartGame empties them.
  if (Search().ObjectCount() > 0) OnGameStartReceived();  // the answer was quicker than the page
}

void FindItemGamePage::HideAllCountdownImages() {
  for (Node* image : {img_3.Get(), img_2.Get(), img_1.Get(), img_Start.Get(), img_mask.Get()}) image->SetActive(false);
}

void FindItemGamePage::OnGameStartReceived() {
  const int level = Search().currentLevelId, difficulty = Search().currentDifficulty;
  isPlaying = false;
  // The limit is already in seconds, unlike the time in a click result; both are capped at 9999.
  remainTime = std::min(static_cast<float>(Search().game.timeLimit), 9999.f);
  errorPenaltyText = fmt::format("{}s", FindItemCopyBlo::GetErrorPenalty(level, difficulty));
  if (const auto* copy = FindItemCopyBlo::GetCopyById(level)) {
    if (!copy->backgroundPath.empty()) {
      ShowPicture(*backgroundImage, TextureType::BG_PICTURE, copy->backgroundPath);
    }
    txtName = std::string(copy->copyName);
  }
  txtDifficulty = std::string(FindItemManager::GetDifficultyName(difficulty));
  currentScoreText = 0;
  RefreshObjectInfo();
  RefreshTimer();
  // Both routines are stopped before a new countdown, or a second start message would leave two
  // clocks taking time from the same field.
  timer.Stop();
  counting.Stop();
  counting = Run(CountDown());
}

// In real time: a slowed game must not slow it.
Routine FindItemGamePage::CountDown() {
  HideAllCountdownImages();
  img_mask.SetActive(true);
  for (Node* image : {img_3.Get(), img_2.Get(), img_1.Get()}) {
    image->SetActive(true);
    co_await RealSeconds(1);
    image->SetActive(false);
  }
  // Taps and clock begin together after three seconds; the start image stays another 0.3 seconds
  // while time already runs.
  isPlaying = true;
  timer = Run(Tick());
  img_Start.SetActive(true);
  co_await RealSeconds(0.3f);
  img_Start.SetActive(false);
  img_mask.SetActive(false);
}

Routine FindItemGamePage::Tick() {
  while (remainTime > 0) {
    RefreshTimer();
    co_await NextFrame();
    // Unscaled time, for the same reason as in CountDown, and never below zero, so the loop ends
    // exactly at 0.
    remainTime = std::max(0.f, remainTime - TheClock().unscaledDelta);
  }
  RefreshTimer();
  isPlaying = false;
  // Running out of time is reported as giving up. The page stays open until the end message brings
  // the result.
  SendGiveUp();
}

void FindItemGamePage::SendGiveUp() const {
  Tell(msg::CSFindItemGiveUp{.levelId = Search().currentLevelId, .difficulty = Search().currentDifficulty});
}

void FindItemGamePage::RefreshTimer() {
  // Rounded up, so 0.2 seconds left still reads 1s and 0s appears only when the time is really
  // over.
  timerText = fmt::format("{}s", static_cast<int>(std::ceil(std::max(remainTime, 0.f))));
}

void FindItemGamePage::RefreshObjectInfo() {
  const int id = Search().GetCurrentObjectId();
  // With nothing left to find, the last name and count stay as they are.
  if (id < 0) return;
  const auto* row = FindItemObjectBlo::GetObjectById(id);
  objectNameText = std::string(FieldOr(row, &TableFindItemObject::objectName, ""));
  // The index counts from zero, so the first of five objects reads 1/5.
  remainCountText = fmt::format("{}/{}", Search().currentObjectIndex + 1, Search().ObjectCount());
}

static bool IsAt(int objectId, Vec2 place) {
  // An object may have several areas, and one hit is enough. Edges count as inside, and the areas
  // use the same upper left origin as the tap.
  return std::ranges::any_of(FindItemObjectAreaBlo::GetAreasByObjectId(objectId), [&](const auto* area) {
    return place.x >= area->areaX && place.x <= area->areaX + area->areaWidth && place.y >= area->areaY &&
           place.y <= area->areaY + area->areaHeight;
  });
}

// What is looked for comes before what else lies there. The server judges, also a tap at nothing.
void FindItemGamePage::CheckClickHit(Vec2 place) {
  if (!isPlaying) return;
  int hit = Search().GetCurrentObjectId();
  if (hit < 0 || !IsAt(hit, place)) {
    const auto other = std::ranges::find_if(Search().game.objectIds, [&](int id) { return IsAt(id, place); });
    // Object 0 stands for a tap at nothing and is sent like any other.
    hit = other == Search().game.objectIds.end() ? 0 : *other;
  }
  const Errand::Part apart(nullptr);  // who sees two things at once taps both
  Tell(msg::CSFindItemClickObject{
      .levelId = Search().currentLevelId, .difficulty = Search().currentDifficulty, .objectId = hit});
}

void FindItemGamePage::OnClickResultReceived() {
  const auto& result = Search().lastClickResult;
  // Milliseconds become seconds: 45500 gives 45.5, shown as 46s. The server's time replaces the
  // local one, including any change it made for the tap.
  remainTime = std::min(static_cast<float>(result.remainTime) / 1000, 9999.f);
  currentScoreText = Search().GetCurrentScore();
  GlobalLazyMessageManager::Instance().CreateFatalMessage(result.isCorrect ? "FindItemClickRight"
                                                                           : "FindItemClickError");
  // The manager has already moved its index on, so a negative id here means the last object was
  // found. The clock stops, or it could still run out and send a give-up before the end message
  // arrives.
  if (result.isCorrect && Search().GetCurrentObjectId() < 0) {
    isPlaying = false;
    return timer.Stop();
  }
  RefreshObjectInfo();
  RefreshTimer();
}

void FindItemGamePage::OnGameEndReceived() {
  // The manager sets the level to 0 only when the current game is over; any other value belongs to
  // a newer game that must go on.
  if (Search().currentLevelId != 0) return;  // the one before has ended, late
  isPlaying = false;
  timer.Stop();
  counting.Stop();
  HideAllCountdownImages();
  Run(ShowGameResult());
}

Routine FindItemGamePage::ShowGameResult() {
  constexpr int won = 1;
  // Waits for the player to dismiss the box, so the page does not vanish beneath it.
  co_await Confirm(
      MessageBox{.title = T("Tip"),
                 .content = T(Search().lastGameEndData.result == won ? "FindItemResultWin" : "FindItemResultLose")});
  Close();
}

Routine FindItemGamePage::GiveUp() {
  if (!co_await Confirm(MessageBox{.title = T("Tip"), .content = T("FindItemGiveUp"), .boxType = BoxType::TwoButtom}))
    co_return;
  SendGiveUp();
  // Does not wait for the end message; the manager clears the level when that comes.
  Close();
}
