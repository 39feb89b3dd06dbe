/*
 * Answers that no conversation or dialog is open, and opens none: each call only reports through
 * NOT_BUILT, so onResult is not run.
 */
#pragma once
#include "base/Callback.h"
#include "base/Log.h"

struct DialogHelper {
  static bool IsDialogOpen() {
    NOT_BUILT("conversations");
    return false;
  }
  static bool IsModalDialogOpen() {
    NOT_BUILT("dialogs");
    return false;
  }
  static void OpenDialog(int /*dialogId*/, Callback<void()> /*onResult*/ = {}) { NOT_BUILT("conversations"); }
  static void OpenNpcDialog(int /*npcId*/, int /*dialogId*/) { NOT_BUILT("conversations with NPCs"); }
};
