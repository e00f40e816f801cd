/*
 * Looks up items, item libraries and compositions. A library id can give several rows, in a list
 * of the caller's own, while the other lookups give a single row.
 */
#pragma once
#include "model/table/CompositionInfo.h"
#include "model/table/ItemLibVO.h"
#include "model/table/ItemVO.h"

namespace ItemInfoCache {
inline Ref<ItemVO> getItemVOById(int id) { return rowBy<&ItemVO::id>(id); }
inline std::vector<Ref<ItemLibVO>> getItemLibVoByLibId(int library) { return rowsBy<&ItemLibVO::itemLibId>(library); }
inline Ref<CompositionInfo> getCompositionInfoById(int id) { return rowBy<&CompositionInfo::id>(id); }
inline Ref<CompositionInfo> getCompositionInfoByItemId(int item) { return rowBy<&CompositionInfo::itemId>(item); }
}  // namespace ItemInfoCache
