# The files of one list are compiled together, as one batch. They include the same headers and use the same templates,
# and reading those once instead of for every file saves most of the compiler's work. The price: two files of a list
# can't give the same name to different things, not even in unnamed namespaces.
#
# A file that is being worked on is compiled alone, so that the next change costs only that file. tools/build notes
# such files in edited.txt.

option(WARDEN_BATCHES "Compile the files of a list together. Editors want this off: they look for each file's command" ON)

set(edited_list ${PROJECT_BINARY_DIR}/edited.txt)
if(NOT EXISTS ${edited_list})
    file(TOUCH ${edited_list})
endif()
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${edited_list})
file(STRINGS ${edited_list} edited_files)
list(TRANSFORM edited_files PREPEND ${PROJECT_SOURCE_DIR}/)

# GCC takes every included file for a header, in which a member from an unnamed namespace would be a mistake.
add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>)

# Adds files of the current folder to a target. A list of one file stays as it is, and may have flags of its own.
function(warden_add_batch target)
    list(LENGTH ARGN count)
    if(NOT WARDEN_BATCHES OR count EQUAL 1)
        target_sources(${target} PRIVATE ${ARGN})
        return()
    endif()

    set(includes "")
    foreach(file ${ARGN})
        cmake_path(ABSOLUTE_PATH file NORMALIZE)
        if(file IN_LIST edited_files)
            target_sources(${target} PRIVATE ${file})
        else()
            # Relative, or checkouts would not share the compiler's cache.
            cmake_path(RELATIVE_PATH file BASE_DIRECTORY ${PROJECT_SOURCE_DIR})
            string(APPEND includes "#include \"${file}\"\n")
        endif()
    endforeach()

    get_directory_property(batches WARDEN_BATCH_FILES)
    list(LENGTH batches number)
    set(batch ${CMAKE_CURRENT_BINARY_DIR}/${target}.${number}.cpp)
    file(CONFIGURE OUTPUT ${batch} CONTENT "${includes}")
    set_property(DIRECTORY APPEND PROPERTY WARDEN_BATCH_FILES ${batch})
    target_sources(${target} PRIVATE ${batch})
    set_property(SOURCE ${batch} TARGET_DIRECTORY ${target} PROPERTY INCLUDE_DIRECTORIES ${PROJECT_SOURCE_DIR})
endfunction()
