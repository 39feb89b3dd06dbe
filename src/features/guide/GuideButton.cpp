#include "features/guide/GuideButton.h"

#include "features/equipment/EquiptTab.h"
#include "features/guide/GuideWord.h"
#include "features/guide/TableGuideBlo.h"
#include "features/heroes/info/HeroIntroductionPageTab.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "features/town/Events.h"
#include "features/town/menu/ExtractButtonGroup.h"
#include "framework/events/EventManager.h"
#include "tables/TableGuideStepExtra.h"

namespace {
std::string PathOf(std::string_view buttonName) {
  if (buttonName.empty()) return "";
  const auto* row = tableGuideStepButtonPathDao.GetById(buttonName);
  return row ? std::string(row->ButtonFullPath) : "Not Exist";
}

std::string FirstDailyTask() {
  const TaskLocal* task = TaskData::Instance().FindTask([](const TaskLocal& each) {
    const bool isDaily = each.taskType == TaskType::DAILY_TASK_PERSON || each.taskType == TaskType::DAILY_TASK_TEAM;
    return isDaily && each.taskState >= TaskState::TASK_CANSEE && each.taskState <= TaskState::TASK_OK;
  });
  if (!task) return "";
  TaskLogic::Instance().SetFocusingTaskId(task->taskId, -1);
  return fmt::to_string(task->taskId);
}
const GuideWord firstDailyTask{"$FirstDaliyTaskId$", &FirstDailyTask};

// --- commands

template <int type, int index>
void JumpToActivity(GuideButton&, std::string_view) {
  ExtractButtonGroup::JumpToGuide = true;
  ExtractButtonGroup::JumpToGuideType = type;
  ExtractButtonGroup::JumpToGuideIndex = index;
}
void FoldMenu(GuideButton&, std::string_view value) {
  const auto state = text::Parse<int>(value);
  if (state) EventManager::TriggerEvent(CommonEvent::ChangeExtractButtonState, *state);
}

constexpr std::pair<std::string_view, void (*)(GuideButton&, std::string_view)> commands[] = {
    {"forceSelectDailyTask", JumpToActivity<1, 1>},
    {"forceSelectCopy", JumpToActivity<1, 3>},
    {"forceSelectSailLog", JumpToActivity<1, 4>},
    {"forceSelectArena", JumpToActivity<1, 5>},
    {"ActivityRaid", JumpToActivity<2, 6>},
    {"forceExtractButtonState", FoldMenu},
    {"stencilMode",
     [](GuideButton& button, std::string_view) { button.maskType = GuideMaskQx::MaskType::StencilMask; }},
    {"JumpToHeroIntroductionPage3",
     [](GuideButton&, std::string_view) { HeroIntroductionPageTab::isGuideFlag = true; }},
    {"EquipGuideMode", [](GuideButton&, std::string_view) { EquiptTab::isGuideFlag = true; }},
};

void ExcuteExtract(GuideButton& button, std::string_view command) {
  const auto parts = text::Split(command, ":");
  if (parts.size() < 2) return;
  for (const auto& [name, action] : commands) {
    if (name == parts[0]) action(button, parts[1]);
  }
}
}

GuideButton PrepareGuideButton(std::string_view buttonName) {
  constexpr std::string_view anywhere = "%__CLICK_ANY_WHERE__%";
  GuideButton button{.path = PathOf(buttonName)};
  if (const size_t mark = button.path.rfind('#'); mark != std::string::npos) {
    ExcuteExtract(button, std::string_view(button.path).substr(mark + 1));
    button.path.resize(mark);
  }
  button.path = GuideWord::Fill(std::move(button.path));
  button.allowStopStepClickAnyWhere = button.path.find(anywhere) != std::string::npos;
  button.path = text::Replace(button.path, anywhere, "");
  return button;
}

Node* FindGuideButton(std::string_view buttonName) {
  const std::string path = PathOf(buttonName);
  return path.empty() ? nullptr : Find(path);
}

GuideMaskQx::Guide GuideOf(const TableGuideStepExtra& look) {
  const auto pair = [](double x, double y) { return Vec2{static_cast<float>(x), static_cast<float>(y)}; };
  return {.maskType = static_cast<GuideMaskQx::MaskType>(look.maskType),
          .isAlpha0 = look.isAlpha0 != 0,
          .isRaycast = look.isRaycast != 0,
          .frameType = static_cast<GuideMaskQx::FrameType>(look.frameType),
          .dialogType = static_cast<GuideMaskQx::DialogType>(look.dialogType),
          .dialogContent = look.textModuleId.empty() ? "" : T(look.textModuleId),
          .dialogPos = pair(look.dialogPosX, look.dialogPosY),
          .dialogSize = pair(look.dialogWidth, look.dialogHeight),
          .skipSide = static_cast<GuideMaskQx::SkipSide>(look.skipSide)};
}
