#pragma once

// Which items count.
enum class GetItemBindStyle { GetBinded = 0, GetNotBind = 1, GetAll = 2 };
