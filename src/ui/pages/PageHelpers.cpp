#include "ui/pages/PageHelpers.h"

#include "base/Clock.h"
#include "data/settings/GameUserData.h"
#include "ui/pages/PageManager.h"

static Class<PageTween> pageTween{"PageTween"};
static Class<ComponentCallBack> componentCallBack{"ComponentCallBack"};
static Class<EmptyRaycaster> emptyRaycaster{"EmptyRaycaster"};

bool IsInFront(std::string_view pageName) {
  const Page* page = PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr;
  return page && page->Name() == pageName;
}

template <class F>
void PageTween::ForEach(F&& act) {
  for (const auto& listed : list) {
    for (auto* tween : listed->node.GetAll<UGUITweener>()) act(*tween);
  }
}

void PageTween::PlayForward() {
  ForEach([](UGUITweener& tween) {
    tween.ResetToBeginning();
    tween.PlayForward();
  });
}

void PageTween::Play(bool isForward) {
  ForEach([=](UGUITweener& tween) { tween.Play(isForward); });
}

void LogicFrame::MoveNext(std::initializer_list<Callback<void()>> handlers) {
  if (TheClock().time - startTime < frameTime) return;
  startTime = TheClock().time;
  for (const auto& handler : handlers) handler();
}

std::string UIPageNameTools::GetEquipInfoPage() {
  return Account().isClassicServer ? "EquipInfoPageClassic" : "EquipInfoPage";
}

void ConcurrentOperation::ObjectActiveOperation(bool bActive, std::span<const Handle<Node>> objs) {
  for (const auto& node : objs) node->SetActive(bActive);
}
void ConcurrentOperation::ComponentEnabledOperation(bool bEnabled, std::span<const Handle<Component>> behaviours) {
  for (const auto& component : behaviours) component->SetEnabled(bEnabled);
}

void ConcurrentOperation::NetRegisterOperation(std::span<const int> ids, Handlers handlers) {
  if (ids.size() != handlers.size()) return Log::Error("注册网络消息失败，ids与handlers个数不匹配");
  for (size_t i = 0; i < ids.size(); ++i) NetworkDriver::Instance().RegistSocketHandler(ids[i], handlers[i]);
}
void ConcurrentOperation::NetUnRegisterOperation(std::span<const int> ids, Handlers handlers) {
  if (ids.size() != handlers.size()) return Log::Error("反注册网络消息失败，ids与handlers个数不匹配");
  for (size_t i = 0; i < ids.size(); ++i) NetworkDriver::Instance().UnregisterSocketHandler(ids[i], handlers[i]);
}

template ClassInfo& ClassInfo::Of<ComponentCallBack>();
template ClassInfo& ClassInfo::Of<EmptyRaycaster>();
template ClassInfo& ClassInfo::Of<PageTween>();
