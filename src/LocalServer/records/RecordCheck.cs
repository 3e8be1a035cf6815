namespace LocalServer;

/// <summary>
/// Checks after each build that the fields which players have stored keep their places. A file lists all stored fields. The check compares
/// the code with this list, and adds new fields to it.
/// </summary>
internal static class RecordCheck
{
    /// <summary>Compares the code with the list in a file.</summary>
    /// <returns>The exit code of the program: 1 when a field has lost its place.</returns>
    public static int Run(string file)
    {
        var text = File.ReadAllText(file);
        var program = ProgramForms.Instance;
        foreach (var (name, fields) in new RecordForms(text).Classes)
        {
            var currentFields = program.Classes.GetValueOrDefault(name);
            if (currentFields is null)
                continue; // the class is gone: the record that had a field of this class is reported instead
            var index = 0;
            while (index < fields.Count && currentFields.ElementAtOrDefault(index)?.IsLaterFormOf(fields[index]) == true)
                index++;
            if (index == fields.Count)
                continue;
            var line = Array.IndexOf(text.ReplaceLineEndings("\n").Split('\n'), name) + index + 2;
            var fieldInCode = currentFields.ElementAtOrDefault(index)?.ToString() ?? "nothing";
            Console.WriteLine($"{file}({line}): error MIREL050: "
                + $"Players have stored '{fields[index]}' as field {index + 1} of {name}, where the code has '{fieldInCode}' now. "
                + $"New fields go behind all others of {name}. "
                + "If this one is only called otherwise, or nobody has stored it yet, change the list here.");
            return 1;
        }

        if (program.Text != text)
            File.WriteAllText(file, program.Text);
        return 0;
    }
}
