# Writes OUTPUT, a C++ source file that embeds the text of all FILES. See src/app/data_files.h.
set(entries "")
foreach(file ${FILES})
    get_filename_component(name ${file} NAME_WE)
    file(READ ${file} text)
    string(APPEND entries "    {\"${name}\", R\"data(${text})data\"},\n")
endforeach()
file(WRITE ${OUTPUT} "#include \"app/data_files.h\"

const std::map<std::string_view, std::string_view>& DataFiles()
{
    static const std::map<std::string_view, std::string_view> files{
${entries}    };
    return files;
}
")
