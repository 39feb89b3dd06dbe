#include "ui/texts/InteractableText.h"

static Class<InteractableText> interactableTextEntry{"InteractableText"};
static Class<HyperlinkHandler> handler{"HyperlinkHandler"};

template ClassInfo& ClassInfo::Of<HyperlinkHandler>();
template ClassInfo& ClassInfo::Of<InteractableText>();
