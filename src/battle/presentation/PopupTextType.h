/*
 * Lists the six kinds of popup text, numbered from 0.
 */
#pragma once

enum class PopupTextType { Normal, MISS, TEMPLATE, SHIELD, TEXT, TEXTURE };
