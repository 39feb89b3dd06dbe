#pragma once
#include "base/Callbacks.h"
#include "base/maths/Color.h"
#include "engine/device/Screen.h"
#include "engine/device/WebRequest.h"
#include "engine/nodes/Component.h"

// A web page inside the game. There is no browser in the client: it fetches the page, and its owner shows the words.
class WebView : public Component {
 public:
  enum class Edge { None, Top, Left, Bottom, Right };
  struct Toolbar {
    bool shown = false, animated = false, onTop = false, adjustsInset = false;
  };

  ~WebView() override { Stop(); }

  void Load(std::string page);  // of the web only, never a file of the device
  void Stop();
  void ClearCache() {}
  void Show(bool fade = false, Edge from = Edge::None, float seconds = 0);
  void Hide(bool fade = false, Edge to = Edge::None, float seconds = 0);
  void ListenTo(std::string scheme) { schemes.insert(std::move(scheme)); }  // its links are told, not followed

  const std::string& Address() const { return address; }
  const std::string& Words() const { return words; }  // once finished; the address of a page that cannot be had
  bool IsShown() const { return shown; }

  Area frame;  // in pixels of the screen
  Color background = Color::white;
  Toolbar toolbar;
  std::string userAgent = "client";

  Callbacks<const std::string&, const std::string&> onMessage;  // scheme and the whole link
  Callbacks<> onPageFinished;
  Callbacks<Orientation> onTurned;
  Callback<bool()> onCloseRequest;  // answers whether it may close

  bool Follow(const std::string& link);  // as if the player pressed it; whether somebody was told

 private:
  void Arrived(WebRequest& answer);
  void Finish(std::string read);

  std::string address, words;
  WebRequest request;
  std::set<std::string, std::less<>> schemes;
  bool shown = false;
};
extern template ClassInfo& ClassInfo::Of<WebView>();
