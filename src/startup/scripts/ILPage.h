#pragma once
#include "engine/device/ScriptModule.h"
#include "startup/scripts/UIViewMono.h"
#include "ui/pages/Page.h"

// A page whose logic is a class of the script module. Each opening makes a new object of it, with `init(self, typeName,
// page)`, and every hook of the page calls the method of the same name. Its template says which:
//   Lottery  +ILPage ScriptTypeName="HotFixPage.Lottery" viewMono=@.UIViewMono +UIViewMono keys=["title"]
//   values=[@title.Text]
class ILPage : public Page {
 public:
  Setting<std::string> ScriptTypeName{this, "ScriptTypeName", "HotFixPage."};
  Setting<bool> EnableUpdateMethod{this, "EnableUpdateMethod"};
  Maybe<HotFixPage::UIViewMono> viewMono{this, "viewMono"};

  void DoOpen() override;
  void DoReopen() override { Forward("DoReopen"); }
  void DoRefresh() override { Forward("DoRefresh"); }
  void DoReturn() override { Forward("DoReopen"); }  // scripts know no other word for it
  void NotifyCoverPageOpen(const std::string& coverPageName) override;
  void NotifyCoverPageRemove() override;
  void WillClosePage() override { Forward("WillClosePage"); }
  void DoClose(bool immediately) override { Forward("DoClose", {immediately}); }

  // For the script. The method goes on in the next frame after each `coroutine.yield()`.
  void CallStartCoroutine(const std::string& methodName, const Any& value = {});
  void CallStopCoroutine(const std::string& methodName);
  HotFixPage::UIViewMono* GetViewMono() { return viewMono; }

 private:
  void OnStart() override { Log::Info("{}", *ScriptTypeName); }
  void OnFrame() override;
  void Forward(std::string_view method, std::initializer_list<Any> arguments = {}) const;

  ScriptModule module;  // that of this opening, also when another one is loaded meanwhile
  ScriptObject instance;
  std::multimap<std::string, Running> routines;
};
extern template ClassInfo& ClassInfo::Of<ILPage>();
