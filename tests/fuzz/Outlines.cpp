/*
 * Feeds arbitrary bytes to both template readers, whichever notation they resemble, starting from
 * two small documents that use many features of the syntax.
 */
#include "engine/templates/Form.h"
#include "engine/templates/Outline.h"
#include "fuzz/FuzzedReader.h"

// Pages, models and scenes of downloaded resources.
static FuzzedReader outlines(
    [](std::string_view bytes) {
      (void)Outline::Read(bytes);
      (void)form::Read(bytes);
    },
    [] {
      return Samples{
          ".row  nameText.heading  claimBtn.primary :gift \"Claim\"\n  &count size=(4,5) +Image color=#aabbcc",
          "Window  rect=stretch  +Window titleTxt=@Title/Text\n  Title  pos=(0,120,0) active=false\n"};
    });
