#include "ui/texts/InteractableText.h"

static Class<InteractableText> entry{"InteractableText"};
static Class<HyperlinkHandler> handler{"HyperlinkHandler"};
