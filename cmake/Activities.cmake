# What the build knows of the folders below activities/. A "content" is an activity's name or shared/SUBJECT.

set(LUMORA_ACTIVITIES_FOLDER ${PROJECT_SOURCE_DIR}/activities)
set(LUMORA_MADE ${PROJECT_BINARY_DIR}/made)        # the sounds of each content, under its name
set(LUMORA_NETWORK ${PROJECT_BINARY_DIR}/network)  # what is packed

file(GLOB_RECURSE LUMORA_DESCRIPTIONS CONFIGURE_DEPENDS RELATIVE ${LUMORA_ACTIVITIES_FOLDER}
     ${LUMORA_ACTIVITIES_FOLDER}/activity.json ${LUMORA_ACTIVITIES_FOLDER}/subject.json)

# The list MEMBER of a content's activity.json, or of the subject.json files in and below its folder. The packer
# tells what is wrong with one that can't be read.
function(lumora_described result content member)
  string(REGEX REPLACE "^shared/" "shared/content/" folder ${content})
  set(files ${LUMORA_DESCRIPTIONS})
  list(FILTER files INCLUDE REGEX "^${folder}/")
  set(values)
  foreach(file IN LISTS files)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${LUMORA_ACTIVITIES_FOLDER}/${file})
    file(READ ${LUMORA_ACTIVITIES_FOLDER}/${file} text)
    string(JSON count ERROR_VARIABLE error LENGTH "${text}" ${member})
    while(count)
      math(EXPR count "${count} - 1")
      string(JSON value ERROR_VARIABLE error GET "${text}" ${member} ${count})
      list(APPEND values ${value})
    endwhile()
  endforeach()
  set(${result} ${values} PARENT_SCOPE)
endfunction()

# These contents, the subjects that they use, and so on.
function(lumora_with_used result)
  set(open ${ARGN})
  set(reached)
  while(open)
    list(POP_FRONT open content)
    if(NOT content IN_LIST reached)
      list(APPEND reached ${content})
      lumora_described(subjects ${content} uses)
      list(TRANSFORM subjects PREPEND shared/)
      list(APPEND open ${subjects})
    endif()
  endwhile()
  set(${result} ${reached} PARENT_SCOPE)
endfunction()

# The targets that make the sounds of these contents and of all that they use.
function(lumora_sounds_targets result)
  lumora_with_used(contents ${ARGN})
  set(targets)
  foreach(content IN LISTS contents)
    if(NOT content MATCHES "^shared/([^/]+)")
      list(APPEND targets sounds-${content})
    elseif(IS_DIRECTORY ${LUMORA_ACTIVITIES_FOLDER}/shared/content/${CMAKE_MATCH_1})
      list(APPEND targets sounds-shared-${CMAKE_MATCH_1})
    endif()
  endforeach()
  set(${result} ${targets} PARENT_SCOPE)
endfunction()

# Lets TARGET load these contents as they lie in their folders.
function(lumora_uses_content target)
  target_link_libraries(${target} PUBLIC activity-content)
  lumora_sounds_targets(sounds ${ARGN})
  if(sounds)
    add_dependencies(${target} ${sounds})
  endif()
endfunction()

set(LUMORA_ALL_ACTIVITIES ${LUMORA_DESCRIPTIONS})
list(FILTER LUMORA_ALL_ACTIVITIES INCLUDE REGEX "^[^/]+/activity\\.json$")
list(TRANSFORM LUMORA_ALL_ACTIVITIES REPLACE "/.*" "")

if(LUMORA_ACTIVITIES)
  set(LUMORA_BUILT_ACTIVITIES multiple-choice ${LUMORA_ACTIVITIES})  # the shell's journeys play the first
  list(REMOVE_DUPLICATES LUMORA_BUILT_ACTIVITIES)
  lumora_with_used(contents ${LUMORA_BUILT_ACTIVITIES})
  set(LUMORA_WANTED_LIBRARIES host backend app presentation reading-kit shell dev-tools)
  foreach(content IN LISTS contents)
    if(NOT content MATCHES "^shared/" AND NOT content IN_LIST LUMORA_ALL_ACTIVITIES)
      message(FATAL_ERROR "There is no activities/${content}/activity.json")
    endif()
    lumora_described(libraries ${content} libraries)
    list(APPEND LUMORA_WANTED_LIBRARIES ${libraries})
  endforeach()
else()
  set(LUMORA_BUILT_ACTIVITIES ${LUMORA_ALL_ACTIVITIES})
endif()
