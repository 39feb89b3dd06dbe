#include "startup/loading/CountDown.h"

#include "assets/AssetManager.h"
#include "base/Text.h"
#include "data/common/Countdowns.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "startup/Events.h"
#include "ui/pages/PageManager.h"

using Type = msg::CountDownType;
using State = msg::SceneObjectState;
namespace Extra = CountDownExtraType;

static Class<CountDown> countDownEntry{"CountDown"};

// What the player may break off, and the state that the server ends then; none: the client runs it alone.
static constexpr std::pair<int, int> breakable[] = {
    {Type::TEAM_FOLLOW, State::STATE_TEAM_BACKING},
    {Type::FIELD_FELLING, State::STATE_GATHER},
    {Type::FIELD_GATHER, State::STATE_GATHER},
    {Type::FIELD_FISHING, State::STATE_GATHER},
    {Type::FIELD_MINING, State::STATE_GATHER},
    {Type::SHIP_COLLECT, State::STATE_GATHER},
    {Type::FIREWORK_COLLECT, State::STATE_GATHER},
    {Type::OPEN_CHEST, State::STATE_OPEN_CHEST},
    {Type::TRANSFER_SCENE, State::STATE_TRANSFER},
    {Type::TEAM_TASK, State::STATE_TRANSFER},
    {Type::RIDE_MOUNTS, State::STATE_NONE},
    {Extra::UseItem, State::STATE_NONE},
    {Extra::Patrol, State::STATE_NONE},
    {Extra::GoToDo, State::STATE_NONE},
};

static bool IsKnown(int type) {
  return (type >= Type::COUNT_DOWN_NULL && type <= Type::RIDE_MOUNTS) || type == Extra::None || type == Extra::Any ||
         (type >= Extra::UseItem && type <= Extra::Transition);
}

CountDown* CountDown::Instance() {
  if (instance) return instance;
  const std::string path = "restobundle/Prefab/CountDown";
  Node* canvas = Find("/GameMain/Canvas");
  const auto source = canvas ? AssetManager::Instance().LoadAssetImmediately<Template>(path) : nullptr;
  if (!source) return nullptr;
  if (!source->Root().Get<CountDown>()) {
    AssetManager::Instance().UnloadAsset(path);
    return nullptr;
  }
  Node& window = Copy(*source, canvas);
  window.SetName("CountDown");
  if (PageManager::Exists()) window.SetIndex(PageManager::Instance().node.Index() + 1);
  window.GetOrAdd<Rect>().SetAnchored3D({0, -144, 0});
  window.SetActive(false);
  instance = window.Get<CountDown>();
  instance->assets.RegisterReference(path);
  return instance;
}

void CountDown::DestoryInstance() {
  if (instance) DestroyNow(&instance->node);
  instance = nullptr;
}

void CountDown::OnCreate() {
  for (const auto& button : breakBtns) button->onClick.Add({this, &CountDown::OnBtnBreakDown});
  for (const auto& label : contentText) ownWords.push_back(label->GetText());
  fade->AddOnFinished({this, &CountDown::Hide});
}

void CountDown::Begin(CountdownArgs args) {
  if (!IsKnown(args.type)) return;
  for (const auto& button : breakBtns)
    button->node.SetActive(!args.force || button->node.Parent()->Name() != "Transfer");
  const int displayType = args.type == Type::TRANSFER_SCENE ? int{Extra::Transition} : args.type;
  layout = displayType == Type::COUNT_DOWN_NULL || displayType == Type::TEAM_FOLLOW || displayType == Extra::Transition;
  for (int i = 0; i < uiTypes.Count(); ++i) uiTypes[i].SetActive(i == layout);
  slider[layout].SetValue(0);
  slider[layout].node.SetActive(true);
  ShowTexts(args, displayType);
  SetBreakable(true);
  mask->SetActive(args.type == Type::TEAM_TASK || args.type == Type::TRANSFER_SCENE || args.showMask);

  Show();
  fade->SetEnabled(false);
  fade->SetValue(1);
  running = args;
  countdownStartTime = ServerTimerTool::CurrentUTCJavaTime();
  EventManager::TriggerEvent(CommonEvent::ON_CountdownBegin, args);
}

void CountDown::ShowTexts(const CountdownArgs& args, int displayType) {
  const std::string iconName =
      args.customIconName.value_or(std::string(CommonMethod::GetCountdownIconName(displayType)));
  icon->node.SetActive(!iconName.empty());
  if (!iconName.empty()) icon = iconName;
  icon->Image()->SetEnabled(icon->Image()->Sprite() != nullptr);

  const auto content =
      args.customContentText ? *args.customContentText : CommonMethod::GetCountdownContentText(displayType);
  const auto words = text::Split(content, " ");
  for (size_t i = 0; i < contentText.size(); ++i) {
    contentText[i].SetText(i < words.size() ? std::string(words[i]) : ownWords[i]);
    contentText[i].node.SetActive(!contentText[i].GetText().empty());
  }
  for (const auto& [line, words] : {std::pair(lv.Get(), &args.customLevelText), {exp.Get(), &args.customExpText}}) {
    line->node.SetActive(words->has_value());
    if (*words) line->SetText(**words);
  }
}

void CountDown::SetBreakable(bool value) {
  for (const auto& button : breakBtns | std::views::take(2)) button->SetInteractable(value);
}

void CountDown::OnFrame() {
  if (!running) return;
  const int64_t passed = ServerTimerTool::CurrentUTCJavaTime() - countdownStartTime;
  const bool isOver = passed >= running->timeMillis || running->timeMillis <= 0;
  slider[layout].SetValue(isOver ? 1 : static_cast<float>(passed) / static_cast<float>(running->timeMillis));
  if (isOver) End(CountdownEndType::Finish);
}

void CountDown::BreakCountDown(int countDownType) {
  if (running && (countDownType == Extra::Any || countDownType == running->type)) End(CountdownEndType::Break);
}

void CountDown::OnBtnBreakDown() {
  if (!running) return;
  const auto found = std::ranges::find(breakable, running->type, &std::pair<int, int>::first);
  if (found == std::end(breakable)) return;
  if (found->second != State::STATE_NONE) Tell(msg::CSSceneCancelState{.stateType = found->second});
  End(CountdownEndType::Break);
}

// It is over before anybody hears of it, since they often begin the next one.
void CountDown::End(CountdownEndType how) {
  if (!running) return;
  const CountdownArgs ended = *std::exchange(running, std::nullopt);
  countdownStartTime = -1;
  SetBreakable(false);
  fade->ResetToBeginning();
  fade->PlayForward();

  Guarded("exception hapens", [&] {
    if (how == CountdownEndType::Finish) ended.onFinishCallback();
    if (how == CountdownEndType::Break) ended.onBreakCallback();
  });
  EventManager::TriggerEvent(CommonEvent::ON_CountdownEnd, ended, how);
}

template ClassInfo& ClassInfo::Of<CountDown>();
