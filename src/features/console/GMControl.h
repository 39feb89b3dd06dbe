#pragma once
#include "engine/widgets/InputField.h"
#include "features/console/DebugLogRoot.h"
#include "features/console/GMUICombine.h"
#include "ui/pages/QXPage.h"

// The developers' console: commands for a test server, and a few tests of the client. No player's button leads here;
// `./run --page GMPage` does.
class GMControl : public QXPage {
 public:
  static constexpr auto Intended = "twice:sendBtn twice:btn";  // no command is answered, and each may be sent again

  static inline std::string InputFieldString;  // the last command line, also after the console was closed

  void DoOpen() override;

 private:
  void OnInputFieldEndEdit();
  void OnButtonClick();
  void OnTestFightButtonClick();
  void OnPveTestFightButtonClick();
  void OnTestPlotButtonClick();

  void SendRecycle();
  Routine DelayAddAllItems();
  Routine DelayAddSSR();
  Routine SendIdentify();
  std::vector<GMFunction> OwnFunctions();

  Ui<InputField> inputField{this, "inputField", &GMControl::OnInputFieldEndEdit};
  Ui<InputField> uidInputField{this, "uidInputField"};
  Ui<InputField> plotSeqIdInputField{this, "plotSeqIdInputField"};
  Ui<InputField> groupIdInputField{this, "groupIdInputField"};
  Ui<Button> sendBtn{this, "sendBtn", &GMControl::OnButtonClick};
  Ui<Button> fightBtn{this, "fightBtn", &GMControl::OnTestFightButtonClick};
  Ui<Button> fightPveBtn{this, "fightPveBtn", &GMControl::OnPveTestFightButtonClick};
  Ui<Button> plotBtn{this, "plotBtn", &GMControl::OnTestPlotButtonClick};
  Cell<GMUICombine> tool{this, "tool"}, button{this, "button"};
  Ui<DebugLogRoot> log{this, "log"};
  const std::vector<GMFunction> tools = OwnFunctions();
};
