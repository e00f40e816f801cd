#pragma once
#include "builder/Disk.h"

// What an update server hands out to bring a client to the build `newer`, into the folder `out`: "assets" holds what
// differs from the build `older`, for clients one version behind; "assets_all" holds everything, for all others.
void writeUpdate(const disk::fs::path& older, const disk::fs::path& newer, const disk::fs::path& out);
