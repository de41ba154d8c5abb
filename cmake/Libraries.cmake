# How a folder becomes a library with its tests.

if(LUMORA_TESTS)
  find_package(GTest REQUIRED)
  include(GoogleTest)
endif()

find_package(fmt REQUIRED)
find_package(glm REQUIRED)
find_package(nlohmann_json REQUIRED)
link_libraries(fmt::fmt glm::glm nlohmann_json::nlohmann_json)

# The standard library, JSON, fmt and the host's core are compiled once for the lower libraries, once with the host's
# most used facilities for the app's, and once with the test framework for the tests. The games add the SDK to these.
function(lumora_precompile name)
  add_library(${name} OBJECT EXCLUDE_FROM_ALL cmake/Empty.cpp)
  target_precompile_headers(${name} PRIVATE <deque> <map> <set> ${ARGN})
endfunction()
set(most_used <host/assets/AssetReference.h> <host/cameras/Camera.h> <host/frame/Chance.h> <host/scene/Installer.h>
    <host/scene/Scenes.h> <host/sound/AudioSource.h> <host/text/Label.h> <host/timelines/TimelinePlayer.h>
    <host/tweens/Tweens.h> <host/ui/Button.h> <host/ui/Image.h>)
set(sdk <host/animators/Animator.h> <host/tasks/Routine.h> <legacy/game-kit/gameplay/GameplayController.h>
    <legacy/sdk/activity/InactivityService.h> <legacy/sdk/audio/GameAudioService.h>)
lumora_precompile(precompiled <host/Host.h>)
lumora_precompile(precompiled-for-app <host/Host.h> ${most_used})
lumora_precompile(precompiled-for-legacy <host/Host.h> ${most_used} <legacy/promises/Promise.h>
                  <legacy/framework/ioc/Container.h>)
lumora_precompile(precompiled-for-games <host/Host.h> ${most_used} ${sdk})
set(LUMORA_PRECOMPILED precompiled)
set(LUMORA_PRECOMPILED_FOR_TESTS precompiled-for-tests)
lumora_precompile(precompiled-for-host <host/Host.h>)
target_compile_options(precompiled-for-host PRIVATE ${LUMORA_HOST_OPTIMISATION})
if(LUMORA_TESTS)
  lumora_precompile(precompiled-for-tests <host/testing/HostTest.h> ${most_used})
  lumora_precompile(precompiled-for-game-tests <host/testing/HostTest.h> ${most_used} ${sdk})
  target_link_libraries(precompiled-for-tests PRIVATE GTest::gmock)
  target_link_libraries(precompiled-for-game-tests PRIVATE GTest::gmock)
endif()

# Every source below the current folder, without those of subfolders that have a CMakeLists.txt of their own.
function(lumora_find_sources result)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} *.cpp)
  file(GLOB_RECURSE nested CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} */CMakeLists.txt)
  foreach(list_file IN LISTS nested)
    cmake_path(GET list_file PARENT_PATH folder)
    list(FILTER sources EXCLUDE REGEX "^${folder}/")
  endforeach()
  set(${result} ${sources} PARENT_SCOPE)
endfunction()

# Replaces the sources in the list by fewer files, which include them: most of a file's time goes into headers and
# templates that its neighbours use too. Neighbouring folders share one as long as they have no more than MOST sources.
# So no file-local name may stand twice in a library, nor in its tests. CMake's own UNITY_BUILD writes absolute paths
# into these files, so the checkouts that share a ccache would compile each of them anew.
function(lumora_join list most)
  file(RELATIVE_PATH library ${PROJECT_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
  set(folders)
  foreach(source IN LISTS ${list})
    cmake_path(GET source PARENT_PATH folder)
    list(APPEND folders "/${folder}")
    list(APPEND "sources_of_/${folder}" ${source})
  endforeach()
  list(REMOVE_DUPLICATES folders)

  set(units)
  set(room 0)
  foreach(folder IN LISTS folders)
    set(sources ${sources_of_${folder}})
    list(LENGTH sources count)
    math(EXPR room "${room} - ${count}")
    if(room LESS 0)
      list(GET sources 0 first)
      set(unit ${CMAKE_CURRENT_BINARY_DIR}/joined/${first})
      list(APPEND units ${unit})
      math(EXPR room "${most} - ${count}")
    endif()
    list(TRANSFORM sources REPLACE "(.+)" "#include \"${library}/\\1\"")
    list(APPEND "text_of_${unit}" ${sources})
  endforeach()
  foreach(unit IN LISTS units)
    list(JOIN "text_of_${unit}" "\n" text)
    file(CONFIGURE OUTPUT ${unit} CONTENT "${text}\n")
  endforeach()
  set(${list} ${units} PARENT_SCOPE)
endfunction()

# Links every library that has types; its property TYPES lists the functions that register them.
add_library(all-libraries INTERFACE)

# lumora_library(NAME USES library... [TYPES RegisterNameTypes] [APART file...] [TESTS_APART file...]
#                [TESTS_USE library...] [TESTS_CONTENT shared/SUBJECT ACTIVITY...] [TESTS_PLAY ACTIVITY])
#
# Makes the library NAME of the current folder. Files that end in Test.cpp go into the program
# NAME-tests instead, which calls the function TYPES before its tests. The subfolder "testing" is apart.
# APART and TESTS_APART name sources that have options of their own, and so are compiled by themselves.
# TESTS_CONTENT names what they load through content/ActivityContent.h: its sounds are made first.
# TESTS_PLAY names a game whose lessons they play: it is packed first.
function(lumora_library name)
  cmake_parse_arguments(PARSE_ARGV 1 ARG "" "TYPES;TESTS_PLAY" "USES;APART;TESTS_APART;TESTS_USE;TESTS_CONTENT")
  lumora_find_sources(sources)
  list(FILTER sources EXCLUDE REGEX "^testing/")
  list(REMOVE_ITEM sources ${ARG_APART} ${ARG_TESTS_APART} "")
  set(tests ${sources})
  list(FILTER sources EXCLUDE REGEX "Test\\.cpp$")
  list(FILTER tests INCLUDE REGEX "Test\\.cpp$")
  lumora_join(sources 15)

  add_library(${name} STATIC ${sources} ${ARG_APART})
  target_link_libraries(${name} PUBLIC ${ARG_USES})
  target_precompile_headers(${name} REUSE_FROM ${LUMORA_PRECOMPILED})
  if(LUMORA_ACTIVITIES AND NOT name IN_LIST LUMORA_WANTED_LIBRARIES)
    set_property(DIRECTORY PROPERTY EXCLUDE_FROM_ALL TRUE)
  elseif(ARG_TYPES)
    target_link_libraries(all-libraries INTERFACE ${name})
    set_property(TARGET all-libraries APPEND PROPERTY TYPES ${ARG_TYPES})
  endif()
  if(tests)
    lumora_tests(${name} SOURCES ${tests} APART ${ARG_TESTS_APART} TYPES ${ARG_TYPES}
                 USES ${name} ${ARG_TESTS_USE} CONTENT ${ARG_TESTS_CONTENT})
    if(LUMORA_TESTS AND ARG_TESTS_PLAY AND ARG_TESTS_PLAY IN_LIST LUMORA_BUILT_ACTIVITIES)
      add_dependencies(${name}-tests activity-${ARG_TESTS_PLAY})
    endif()
  endif()
endfunction()

# lumora_test_helpers(NAME USES library... [CONTENT shared/SUBJECT ACTIVITY...])
#
# Makes the library NAME of the subfolder "testing": fixtures and fakes for this and later libraries' tests.
function(lumora_test_helpers name)
  if(NOT LUMORA_TESTS)
    return()
  endif()
  cmake_parse_arguments(PARSE_ARGV 1 ARG "" "" "USES;CONTENT")
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS testing/*.cpp)
  add_library(${name} STATIC ${sources})
  target_link_libraries(${name} PUBLIC ${ARG_USES} GTest::gmock)
  target_precompile_headers(${name} REUSE_FROM ${LUMORA_PRECOMPILED_FOR_TESTS})
  if(ARG_CONTENT)
    lumora_uses_content(${name} ${ARG_CONTENT})
  endif()
endfunction()

# lumora_tests(NAME SOURCES file... [APART file...] USES library... [TYPES RegisterNameTypes]
#              [CONTENT shared/SUBJECT ACTIVITY...])
function(lumora_tests name)
  if(NOT LUMORA_TESTS)
    return()
  endif()
  cmake_parse_arguments(PARSE_ARGV 1 ARG "" "" "TYPES;SOURCES;APART;USES;CONTENT")
  if(NOT ARG_TYPES)
    set(ARG_TYPES RegisterHostTypes)
  endif()
  configure_file(${PROJECT_SOURCE_DIR}/cmake/TestMain.cpp.in ${name}-TestMain.cpp)
  lumora_join(ARG_SOURCES 10)
  add_executable(${name}-tests ${ARG_SOURCES} ${ARG_APART} ${CMAKE_CURRENT_BINARY_DIR}/${name}-TestMain.cpp)
  target_link_libraries(${name}-tests PRIVATE ${ARG_USES} host-testing)
  target_precompile_headers(${name}-tests REUSE_FROM ${LUMORA_PRECOMPILED_FOR_TESTS})
  if(ARG_CONTENT)
    lumora_uses_content(${name}-tests ${ARG_CONTENT})
  endif()
  gtest_discover_tests(${name}-tests TEST_PREFIX ${name}. DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60 NO_PRETTY_VALUES)
endfunction()
