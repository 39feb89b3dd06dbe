#pragma once
#include <string>
#include <vector>

// What the client asks of the system that it runs in. Without a window nothing leaves the client.
class Desktop {
 public:
  std::string Clipboard() const;
  void SetClipboard(std::string text);

  // In the player's browser; http and https only. Answers whether it could be shown.
  bool Open(const std::string& address);
  const std::vector<std::string>& Opened() const { return opened; }

 private:
  std::string clipboard;
  std::vector<std::string> opened;
};

Desktop& TheDesktop();

bool IsWebAddress(std::string_view address);  // http or https
