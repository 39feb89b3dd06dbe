/*
 * Passes a fatal text straight on to the message boxes, without any queue.
 */
#include "ui/GlobalLazyMessageManager.h"

#include "base/Log.h"
#include "ui/MessageBoxManager.h"

void GlobalLazyMessageManager::CreateFatalMessage(const std::string& text) {
  NOT_BUILT("tips that wait for each other");
  MessageBoxManager::CreateFatalPopupWordTip(text);
}
