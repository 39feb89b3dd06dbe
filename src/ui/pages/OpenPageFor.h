#pragma once
#include "ui/pages/PageManager.h"

// Opens a window that asks something on behalf of whoever opens it, and tells the answer by a callback or an event:
//   OpenPageFor(*this, "UseItemPage", ItemUsePageParam{...});
// It doesn't come back without its asker, or nobody would hear what the player presses there.
void OpenPageFor(Component& asker, const std::string& pageName, Any option = {});

template <std::derived_from<Page> T>
void OpenPageFor(Component& asker, typename T::Parameter parameter) {
  OpenPageFor(asker, std::string(PageClass<T>::pageName), std::move(parameter));
}
