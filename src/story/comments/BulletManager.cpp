/*
 * Carries the comments of a cutscene from the server to the screen through the states Stop,
 * PreStart, Playing and Pause. A plot that allows comments enters PreStart, which requests them;
 * once both they and the cutscene are there, the switch decides between Playing and Pause. OnFrame
 * then moves each comment from bulletsQueue to playingQueue near its moment, and from there to the
 * Displayer at a limited pace. The player's own comment goes to the server first and flies when
 * the answer comes.
 */
#include "story/comments/BulletManager.h"

#include "base/Clock.h"
#include "data/common/ChatMarkup.h"
#include "data/common/Texts.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameConfigData.h"
#include "data/settings/GameSettingData.h"
#include "data/settings/GameUserData.h"
#include "engine/animation/Cutscene.h"
#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/transport/PacketHelper.h"
#include "protocol/comments.h"
#include "queries/TablePlotBlo.h"
#include "story/cutscene/PlotClipManager.h"
#include "story/Events.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<BulletManager> bulletManagerEntry{"BulletManager"};

namespace {
// Indexed by the colour number of the server, so the order must match ColorType.
constexpr Color bulletColors[] = {Color::white, theme::Sky, theme::Gold, theme::PaleBad, theme::Night};
constexpr float alphaLevels[] = {0, 0.25f, 0.5f, 0.75f, 1};
// The space at the end counts too: a comment of two words parted by a space is refused.
constexpr std::string_view illegalStr = "\\/:*\"<>| ";
constexpr int mostWideLetters = 30;  // as the player is told
constexpr int earliness = 499;       // milliseconds before its moment that a comment may start

Color ColorOf(int colorType) {
  const Color* color = At(bulletColors, colorType);
  return color ? *color : Color::white;  // the server may know more of them
}

// Before each request: a lost line brings a new session.
void SayWhoAsks() {
  PacketHelper::SetPlayerId(Me().playerId);
  PacketHelper::SetServerId(Me().serverId);
  PacketHelper::SetSession(Account().login.sessionKey);
}
}

// Passes by both queues and the state, so chats can use it while no plot is running.
void BulletManager::DisplayBullet(const std::string& content, int colorType, bool /*isVoice*/, bool showBox) {
  BulletManager& manager = Instance();
  manager.Displayer->AddBullet(content, ColorOf(colorType), showBox);
  manager.InputField = "";
}

void BulletManager::OnCreate() {
  CanvasManager::OnCreate();
  for (int color = 0; color < colorToggles.Count(); ++color) {
    colorToggles[color].onChange.Add([this, color](bool on) {
      // The toggle that is switched off reports as well; only the one switched on names the new
      // colour.
      if (on) OnColorChange(color);
    });
  }
  Pannel.SetActive(false);
}

void BulletManager::Register() {
  // Makes a second call harmless: the listeners are not added twice, and the state starts from
  // Stop.
  UnRegister();
  EventManager::AddEventListener(CommonEvent::ON_PLOT_PRE_BEGIN, this, &BulletManager::OnPlotBegin);
  for (const auto event : {CommonEvent::ON_PLOT_PRE_END, CommonEvent::ON_PLOT_CANCELLED}) {
    EventManager::AddEventListener(event, this, &BulletManager::OnPlotEnd);
  }
}

void BulletManager::UnRegister() {
  EventManager::RemoveEventListener(CommonEvent::ON_PLOT_PRE_BEGIN, this, &BulletManager::OnPlotBegin);
  for (const auto event : {CommonEvent::ON_PLOT_PRE_END, CommonEvent::ON_PLOT_CANCELLED}) {
    EventManager::RemoveEventListener(event, this, &BulletManager::OnPlotEnd);
  }
  SwitchState(BulletPlayerState::Stop);
}

void BulletManager::OnPlotBegin(int plotSeqId) {
  const auto* row = TablePlotBlo::GetFirstTablePlotByPlotSeqId(plotSeqId);
  // A plot that is unknown or closed to comments also ends those of the plot before it.
  if (!row || row->barrageOpen == 0) return OnPlotEnd(plotSeqId);
  SwitchState(BulletPlayerState::Stop);  // the comments of another plot are not for this one
  // Must be set before PreStart, which sends it with the request.
  plotId = row->id;
  SwitchState(BulletPlayerState::PreStart);
}

void BulletManager::OnPlotEnd(int /*plotSeqId*/) {
  InputField = "";
  SwitchState(BulletPlayerState::Stop);
}

void BulletManager::SwitchState(BulletPlayerState next) {
  using enum BulletPlayerState;
  // Entering the same state again does nothing, which is why OnPlotBegin goes through Stop to make
  // PreStart ask anew.
  if (state == next) return;
  // The new state is stored before its work begins, because PreStart may itself switch to Stop.
  // The panel opens on leaving PreStart; when that leads to Stop, the case below closes it again
  // at once.
  if (std::exchange(state, next) == PreStart) Pannel.SetActive(true);
  switch (next) {
    case Stop:
      Pannel.SetActive(false);
      Displayer->ClearAllBullets();
      commentServer.StopAll();
      cutscene = nullptr;
      bulletsQueue.clear();
      playingQueue.clear();
      break;
    case PreStart:
      hasComments = false;
      SettingPannel.SetActive(false);
      switcher->SetData(GameSettings().bulletSwitch);
      AskForComments();
      break;
    case Playing:
      playingQueue.clear();
      shotTimer = 0;
      break;
    // Clears only what is flying. bulletsQueue is kept, so switching back on goes on with the
    // comments still to come.
    case Pause: Displayer->StopAllBullets(); break;
  }
}

void BulletManager::AskForComments() {
  if (GameConfigData::barrageUrl.empty()) return SwitchState(BulletPlayerState::Stop);
  commentServer.SetServerAddress(GameConfigData::barrageUrl);
  SayWhoAsks();
  commentServer.Send(msg::CSBarrageQuery{.plotId = plotId}, {this, &BulletManager::TakeComments});
}

void BulletManager::TakeComments(const NetPacket& reply, bool success) {
  const auto* told = success ? reply.message.As<msg::SCBarrageQuery>() : nullptr;
  // An answer that comes after the plot has stopped must not fill the queue again.
  if (!told || state != BulletPlayerState::PreStart) return;
  bulletsQueue.assign(told->barrages.begin(), told->barrages.end());
  // ReleaseComments looks only at the front, so the earliest has to be there. Being stable, the
  // sort keeps the server's order among comments of the same moment.
  std::ranges::stable_sort(bulletsQueue, {}, [](const Comment& comment) { return int64_t(comment->plotTime); });
  // Set for an empty list too, or the panel would never open on a plot without comments. After a
  // failed request it stays false and the state remains PreStart.
  hasComments = true;
}

// Runs each frame in PreStart, since the clip and the answer may come in either order.
void BulletManager::WaitForClip() {
  const auto* clips = PlotClipManager::Existing();
  const PlotClip* clip = clips ? clips->GetCurrentPlotClip() : nullptr;
  if (!cutscene) {
    cutscene = clip ? clip->GetCutscene() : nullptr;
  } else if (hasComments) {
    SwitchState(switcher->IsOn() ? BulletPlayerState::Playing : BulletPlayerState::Pause);
  }
}

// At most one comment starts at a time. One whose moment a jump has passed over is not shown.
void BulletManager::ReleaseComments() {
  if (shotTimer < BulletShotRate) shotTimer += TheClock().delta;
  if (shotTimer >= BulletShotRate && !playingQueue.empty()) {
    const Comment comment = std::move(playingQueue.front());
    playingQueue.pop_front();
    Displayer->AddBullet(ChatMarkup::OfName(comment->content), ColorOf(comment->colorType), false);
    shotTimer = 0;
  }
  if (bulletsQueue.empty()) return;
  // Once the cutscene is gone every moment counts as passed, and the queue empties unseen, one
  // comment a frame.
  const float now = cutscene ? cutscene->Time() * 1000 : std::numeric_limits<float>::max();
  const int64_t moment = bulletsQueue.front()->plotTime;
  const bool isPassed = now > static_cast<float>(moment);
  // With a moment of 10000, at 9400 it is 600 ahead and waits, at 9600 it is 400 ahead and goes
  // on, and at 10001 it is dropped. isPassed has to be tested first, as the largest float would
  // not fit the int64_t.
  if (!isPassed && moment - static_cast<int64_t>(now) > earliness) return;
  if (!isPassed) playingQueue.push_back(bulletsQueue.front());
  bulletsQueue.pop_front();
}

void BulletManager::OnFrame() {
  if (state == BulletPlayerState::PreStart) WaitForClip();
  if (state == BulletPlayerState::Playing) ReleaseComments();
  // The wait for the send button advances only while the panel is visible.
  if (Pannel->ActiveInTree()) ShowCountDown();
}

void BulletManager::ShowCountDown() {
  const auto rest = static_cast<float>(TableConfig::BarrageCD) - btnTimer;
  // The seconds are cut, not rounded: 7.5 shows as (7), and during the last second (0) stands
  // while the button is still off.
  ButtonCountDown = rest > 0 ? fmt::format("({})", static_cast<int>(rest)) : T("Barrage_Send");
  SendBtn->SetInteractable(rest <= 0);
  if (rest > 0) btnTimer += TheClock().delta;
}

void BulletManager::Send() {
  if (state != BulletPlayerState::Playing) return;
  const std::string content = InputField->GetText();
  const auto tip = [](const std::string& words) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(words, TableType::TableTextFullContent);
  };
  // The limit is checked in the length that GetStrBytesLength gives, while the tip speaks of wide
  // letters.
  if (CommonMethod::GetStrBytesLength(content) > TableConfig::BarrageContentLenLimit) {
    return tip(T("BulletTextOver", mostWideLetters));
  }
  if (content.empty()) return;
  if (content.find_first_of(illegalStr) != content.npos) return tip(T("BulletTextError"));
  // In milliseconds, the unit in which ReleaseComments compares moments.
  const int64_t moment = cutscene ? static_cast<int64_t>(cutscene->Time() * 1000) : 0;
  SayWhoAsks();
  commentServer.Send(
      msg::CSBarrageSend{.msg = msg::BarrageMsg{.colorType = curColor, .content = content, .plotTime = moment},
                         .plotId = plotId,
                         .time = ServerTimerTool::CurrentUTCJavaTime()},
      {this, &BulletManager::TakeOwnComment});
  // The wait starts with the request, so a failed one costs the player the same time.
  btnTimer = 0;
}

void BulletManager::TakeOwnComment(const NetPacket& reply, bool success) {
  const auto* told = success ? reply.message.As<msg::SCBarrageSend>() : nullptr;
  // Shows the content and colour the server sent back, not what was typed, and in a box to mark it
  // as the player's own.
  if (told && told->barrage) {
    return DisplayBullet(ChatMarkup::OfName(told->barrage->content), told->barrage->colorType, false, true);
  }
  if (!success) Log::Error("[Danmaku]错误");
  GlobalLazyMessageManager::Instance().CreateGlobalPopTip("BulletSendError", TableType::TableText);
}

void BulletManager::ChangeDirection(bool rightToLeft) {
  Displayer->ResetScrollDirection(rightToLeft ? ScrollDirection::RightToLeft : ScrollDirection::LeftToRight);
}

void BulletManager::OnColorChange(int value) { curColor = value; }

void BulletManager::SwitchBullet(bool value) {
  using enum BulletPlayerState;
  // Only a running or paused plot changes state at once. In PreStart, WaitForClip reads the switch
  // later.
  if (state == (value ? Pause : Playing)) SwitchState(value ? Playing : Pause);
  GameSettings().bulletSwitch = value;
  GameSettingData::SaveToLocal();
}

void BulletManager::OnChangeAlpha(float value) {
  // The slider value is cut to an index: 3 gives 0.75. Values beyond the table change nothing.
  if (const float* level = At(alphaLevels, static_cast<int>(value))) Displayer->ResetTextAlpha(*level);
}
