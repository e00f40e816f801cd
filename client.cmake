# The game. `football` is what needs no window: records, tables, the football model, the connections, texts and the log.
library(football FOLDERS src/client/model src/client/socket src/client/utils src/client/match/models
        USES device LINKS PkgConfig::FMT)
target_include_directories(football PUBLIC src/client)
library(layout FOLDERS src/client/load src/client/layout src/client/components USES football widget)

# What nearly every screen includes and what seldom changes.
set(screen_headers <algorithm> <cmath> <map> <set> <base/EventLoop.h> <base/Number.h> <base/Text.h>
    <components/Components.h> <display/Engine.h> <display/Tweens.h> <layout/LayoutPack.h> <runtime/Feature.h>
    <runtime/Module.h>)
set(screen_folders runtime quick stage3d lineup tasks sdk module match/controllers match/views match/module)
list(TRANSFORM screen_folders PREPEND src/client/)
library(client_parts FOLDERS ${screen_folders} USES layout PRECOMPILED ${screen_headers})
target_sources(client_parts PRIVATE src/client/Client.cpp)
add_library(client INTERFACE)  # whole, since nobody names the files that declare the features
target_link_libraries(client INTERFACE $<LINK_LIBRARY:WHOLE_ARCHIVE,client_parts>)

library(launcher FOLDERS src/launcher USES client)
target_include_directories(launcher PUBLIC src)

# The stand-in's football; `pack` records the matches that ship with it. Always optimised: scenes search many seeds.
library(simulation FOLDERS standin/match USES codec LINKS PkgConfig::FMT)
target_include_directories(simulation PUBLIC ${CMAKE_CURRENT_SOURCE_DIR})
target_compile_options(simulation PRIVATE -O2)

# What stands in for the servers outside the system. Whole, since nobody names the files that hold its answers.
library(standin_parts FOLDERS standin USES football simulation)
get_target_property(standin_sources standin_parts SOURCES)
list(FILTER standin_sources EXCLUDE REGEX "^standin/match/")
set_property(TARGET standin_parts PROPERTY SOURCES ${standin_sources})
target_include_directories(standin_parts PUBLIC ${CMAKE_CURRENT_SOURCE_DIR})
add_library(standin INTERFACE)
target_link_libraries(standin INTERFACE $<LINK_LIBRARY:WHOLE_ARCHIVE,standin_parts>)
add_executable(standin_program standin/main.cpp)
set_target_properties(standin_program PROPERTIES OUTPUT_NAME standin)
target_link_libraries(standin_program PRIVATE standin)

# Plays scenes (tests/scenes) with the real client, the stand-ins in the same process.
library(pilot_parts FOLDERS src/pilot USES launcher standin PkgConfig::FMT)
add_executable(pilot src/pilot/main.cpp)
target_link_libraries(pilot PRIVATE $<LINK_LIBRARY:WHOLE_ARCHIVE,pilot_parts>)
set_target_properties(pilot PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})
add_dependencies(pilot standin_program)  # a scene may have it beside the client

# The program, with its assets beside it, and beside those the pilot's own pack.
add_executable(game src/main/main.cpp)
target_link_libraries(game PRIVATE launcher)
set_target_properties(game PROPERTIES OUTPUT_NAME football RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})
if(CHECK)
  foreach(made assets Demo.bxa)
    file(CREATE_LINK ../play/${made} ${CMAKE_BINARY_DIR}/${made} SYMBOLIC)
  endforeach()
  add_custom_target(assets)
else()
  add_custom_target(assets ALL COMMAND pack build ${CMAKE_BINARY_DIR}/assets
                    COMMAND pack layout ${CMAKE_CURRENT_SOURCE_DIR}/src/pilot/demo/Demo.xml ${CMAKE_BINARY_DIR}/Demo.bxa
                    VERBATIM)  # or "(" and "'" in the folder's name would reach the shell
endif()
