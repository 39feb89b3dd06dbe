#pragma once
#include "engine/nodes/Component.h"
#include "protocol/Ref.h"
#include "ui/boxes/MessageBox.h"

class MessageBoxWindow;
class MessageBoxWindowEx;
class MessageBoxWindowMultiOpts;
class UIReadyFightBaseController;
struct ACResultTipData;
struct InputBox;
struct RelifeItemInfo;
enum class MessageBoxButtonType;

namespace msg {
struct ItemBase;
struct SCRefreshFightingConditon;
struct SystemMessage;
}

// Boxes, tips and masks above all pages. They are no pages: nothing here changes which page is current. Without the
// first scene, as in many tests, what would be shown is only logged.
class MessageBoxManager : public Component {
 public:
  // In the order in which they lie on top of each other.
  enum class Group { Boxes, Tips, Masks, FatalBoxes, FatalTips, ServerFull };
  static Node* ParentOf(Group group);

  // Names of the boxes' templates.
  struct MessageBoxType {
    static constexpr const char *MessageBox = "MessageBoxWindow",
                                *MessageBoxWindowWithIcon = "MessageBoxWindowWithIcon";
    static constexpr const char *NetMessageBox = "NetTimeOutWindow", *NetErrorBox = "NetFatalErrorWindow";
    static constexpr const char* TeamRequestMessageBox = "TeamRequestMessageBoxWindow";
    static constexpr const char* TeamConfirmMessageBox = "TeamConfirmMessageBoxWindow";
    static constexpr const char *FieldRelifeBox = "ReviveCueBox", *RescueRequestBox = "RescueRequestMessage";
    static constexpr const char* CharacterBiographyBox = "CharacterBiographyMessage";
    static constexpr const char *PrisonOutBox = "PrisonOutMessage", *WeChatShareBox = "WeChatShare";
  };

  static MessageBoxWindow* CreateMessageBox(const MessageBox& box);
  static MessageBoxWindow* CreateDefaultMessageBox(MessageBox box);  // whatever its name
  static MessageBoxWindow* CreateServerFullBox(const MessageBox& box);
  static void CloseMesasgeBox(const std::string& name);  // as its close button does

  // Boxes for particular questions.
  static MessageBoxWindowEx* CreateMessageBoxEx(const InputBox& box);  // answered in writing
  static MessageBoxWindowMultiOpts* CreateMultiOptBoxWindow();         // for the caller to fill
  static void CreateShopConvertMessageBox(const std::string& title, const std::string& text,
                                          Callback<void(int)> onClick, Callback<void(bool)> onClickToggle);
  static void CreateMessageBoxWindowNewModule(const std::string& title, const std::string& call,
                                              const std::string& content, Callback<void()> onClick);
  static void CreateTogglePromptMessageBox(const std::string& title, const std::string& content,
                                           const std::string& toggleText, bool toggleOn,
                                           Callback<void(MessageBoxButtonType, bool)> result, bool destorySame = false);
  static void CreateMessageBoxCostManager(const std::string& content, const std::vector<msg::Ref<msg::ItemBase>>& items,
                                          Callback<void(int)> callback, Node* parent = nullptr);
  static void CreateRelifeMessageBox(const std::string& name, const std::string& content, float timeSecond,
                                     bool destroySame, Callback<void(const RelifeItemInfo*)> callback);
  static void CreateEscortNoticeMessageBox(const std::string& name, const std::string& content, float timeSecond,
                                           bool destroySame, Callback<void()> callback);
  static void GreateReadyFihgtWindow(std::shared_ptr<UIReadyFightBaseController> controller);

  static void CreatePopupWordTip(const std::string& text) { CreatePopopWordTip(text, nullptr); }  // floats up and fades
  static void CreatePopopWordTip(const std::string& text, Node* parent);
  static void CreatePopupWordTipHaveTitle(const std::string& title, const std::string& text);
  static void CreatePopopWordTipHaveTitle(const std::string& title, const std::string& text, Node* parent);
  static void CreateFatalPopupWordTip(const std::string& text);  // "##" and an address: the player lacks funds
  static void ShowNap(const std::string& url);                   // offers two ways to add some
  static void CreateSystemMessageBox(const std::string& text);
  static void CreateExploreFightTip(const msg::SCRefreshFightingConditon& message);    // one after the other
  static void CreateExploreFightTipEx(const msg::SCRefreshFightingConditon& message);  // at once
  static void ClearExploreFightTip();
  static void CreateAutoChessResultTip(const ACResultTipData& result, Node* parent = nullptr);
  static void CreateAutoChessContinueWinTip() {}  // the mode calls it, and there is no such tip
  static void CreateCommonSliderBox(const std::string& title, float time, Node* parent);

  static void CreateMarqueeMsgBox(const msg::SystemMessage& message);
  static void CreateMarqueeMedalMsgBox(const msg::SystemMessage& message);
  static Node* CreateMarqueeMessageBox(Node* parent) { return MakeBox(PathOf("MarqueeMessageBox"), parent); }
  static Node* CreateMarqueeMedalMessageBox(Node* parent) { return MakeBox(PathOf("MarqueeMedalMessageBox"), parent); }

  // Holds back all input; there is one of each name.
  static void CreateMask(const std::string& name);
  static void ClearMask(const std::string& name);

  // A copy of the box's template, which is released when the copy goes. None if there is no such template.
  static Node* MakeBox(const std::string& path, Node* parent);
  static Node* MakeBox(const std::string& path, Group group);
  template <class Window, class Where>
  static Window* MakeBox(const std::string& path, Where where) {
    Node* box = MakeBox(path, where);
    Window* window = box ? box->template Get<Window>() : nullptr;
    if (box && !window) Refuse(*box);
    return window;
  }
  static std::string PathOf(const std::string& boxName) { return "restobundle/UI/MessageBox/" + boxName; }

  static void ClearNormal();  // boxes, tips and masks
  static void ClearFata();
  static void Clear();  // leaves what a full server says
  static void Show();
  static void Hide();

  static void UnLoadMessageBoxAsset(const std::string& path, bool isAll);
  static size_t LoadedCount();

 private:
  void OnCreate() override { instance = this; }
  void OnFrame() override;

  static MessageBoxWindow* CreateNamedBox(const MessageBox& box, Group group);
  static Group GroupOf(const std::string& boxName);
  static void Refuse(Node& box);
  static void DestroySame(Group group, const std::string& name);
  static Node* LastOf(Group group, std::string_view name);
  static void Empty(std::initializer_list<Group> groups);

  static inline Handle<MessageBoxManager> instance;
  std::vector<std::string> loadedPaths;  // one for each box that is there

  std::deque<msg::Ref<msg::SCRefreshFightingConditon>> exploreQueue;
  float curInterial = 0, exploreInterial = 0;  // seconds
};
