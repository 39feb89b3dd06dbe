#include "startup/scripts/ILPage.h"

#include "startup/scripts/ILRTInstance.h"
#include "startup/scripts/ScriptOperation.h"

static Class<ILPage> iLPageEntry{"ILPage",
                                 {{"Close", &ILPage::Close},
                                  {"GetViewMono", &ILPage::GetViewMono},
                                  {"CallStopCoroutine", &ILPage::CallStopCoroutine}}};
static ScriptOperation<ILPage> start{"CallStartCoroutine", [](ILPage& page, const std::string& name, const Any& value) {
                                       page.CallStartCoroutine(name, value);
                                       return Any();
                                     }};

void ILPage::DoOpen() {
  module = ILRTInstance::Instance().DLL();
  instance = {};
  instance = module.Create(*ScriptTypeName, std::initializer_list<Any>{*ScriptTypeName, this});
  Forward("DoOpen");
}

void ILPage::NotifyCoverPageOpen(const std::string& coverPageName) {
  Page::NotifyCoverPageOpen(coverPageName);
  Forward("NotifyCoverPageOpen", {coverPageName});
}

void ILPage::NotifyCoverPageRemove() {
  Page::NotifyCoverPageRemove();
  Forward("NotifyCoverPageRemove");
}

void ILPage::OnFrame() {
  if (EnableUpdateMethod) Forward("Update");
}

// An opening that made no object has said so once already.
void ILPage::Forward(std::string_view method, std::initializer_list<Any> arguments) const {
  if (instance) ScriptModule(module).Call(instance, method, arguments);  // a copy: the script may open its page anew
}

void ILPage::CallStartCoroutine(const std::string& methodName, const Any& value) {
  const ScriptObject method = module.Method(instance, methodName);
  if (!method) throw KeyNotFound(fmt::format("{} has no method \"{}\"", *ScriptTypeName, methodName));
  std::erase_if(routines, [](const auto& entry) { return entry.second.Done(); });
  routines.emplace(methodName, Run(RunSteps(method, {instance, value})));
}

void ILPage::CallStopCoroutine(const std::string& methodName) {
  while (auto found = routines.extract(methodName)) found.mapped().Stop();
}

template ClassInfo& ClassInfo::Of<ILPage>();
