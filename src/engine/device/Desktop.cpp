#include "engine/device/Desktop.h"

#include <SDL.h>

#include "base/Log.h"
#include "base/The.h"

static bool HasWindow() { return SDL_WasInit(SDL_INIT_VIDEO); }

bool IsWebAddress(std::string_view address) {
  for (const std::string_view scheme : {"http://", "https://"}) {
    if (address.size() > scheme.size() && std::ranges::equal(address.substr(0, scheme.size()), scheme, {},
                                                             [](unsigned char c) { return std::tolower(c); })) {
      return std::ranges::none_of(address, [](unsigned char c) { return c <= ' '; });
    }
  }
  return false;
}

Desktop& TheDesktop() { return The<Desktop>(); }

std::string Desktop::Clipboard() const {
  if (!HasWindow()) return clipboard;
  const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}

void Desktop::SetClipboard(std::string text) {
  clipboard = std::move(text);
  if (HasWindow()) SDL_SetClipboardText(clipboard.c_str());
}

bool Desktop::Open(const std::string& address) {
  if (!IsWebAddress(address)) {
    Log::Warning("\"{}\" is no address of the web and is not opened", address);
    return false;
  }
  opened.push_back(address);
  return HasWindow() && SDL_OpenURL(address.c_str()) == 0;
}
