/*
 * Loads the given address into a web view that is made on first use, and copies the view's words
 * into the text each time a page finishes. An empty address loads nothing.
 */
#include "features/welfare/AnnounceEnjinWindow.h"

#include "engine/device/WebView.h"
#include "engine/templates/Class.h"

static Class<AnnounceEnjinWindow> announceEnjinWindowEntry{"AnnounceEnjinWindow"};

void AnnounceEnjinWindow::DoOpenManual() {
  if (address.empty()) return;
  if (!view) {
    view = &node.GetOrAdd<WebView>();
    view->onPageFinished.Add({this, &AnnounceEnjinWindow::ShowWords});
  }
  view->Load(address);
}

void AnnounceEnjinWindow::ShowWords() { words = view->Words(); }

void AnnounceEnjinWindow::DoCloseManual() {
  if (view) view->Stop();
}
