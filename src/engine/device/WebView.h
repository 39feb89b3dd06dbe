#pragma once
#include "base/Callbacks.h"
#include "base/maths/Color.h"
#include "engine/device/Screen.h"
#include "engine/nodes/Component.h"

// A web page inside the game. There is no browser in the client, so it only keeps what it was told.
class WebView : public Component {
 public:
  enum class Edge { None, Top, Left, Bottom, Right };
  struct Toolbar {
    bool shown = false, animated = false, onTop = false, adjustsInset = false;
  };

  void Load(std::string page) { address = std::move(page); }
  void Stop() { address.clear(); }
  void ClearCache() {}
  void Show(bool fade = false, Edge from = Edge::None, float seconds = 0);
  void Hide(bool fade = false, Edge to = Edge::None, float seconds = 0);
  void ListenTo(std::string scheme) { schemes.insert(std::move(scheme)); }  // its links are told, not followed

  const std::string& Address() const { return address; }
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
  std::string address;
  std::set<std::string, std::less<>> schemes;
  bool shown = false;
};
