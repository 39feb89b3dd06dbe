#pragma once

class Rect;

// The rectangle's contents are to be laid out anew before the next picture.
void MarkForLayout(Rect& rect);
