namespace Screens.Tribe;

/// <summary>Shows a text in rows, one for each of its lines.</summary>
public sealed class TextRows(SceneObject template, Transform parent)
{
    private readonly List<SceneObject> rows = [];

    /// <summary>Puts the rows below all that the parent holds.</summary>
    /// <param name="text">Null shows none.</param>
    public void Show(string? text)
    {
        var lines = text?.Split('\n') ?? [];
        while (rows.Count < lines.Length)
            rows.Add(template.Copy(parent.SceneObject));
        foreach (var (index, row) in rows.Index())
        {
            row.SetActive(index < lines.Length);
            row.Transform.SetAsLastSibling();
            if (index < lines.Length)
                row.FindDeep("Des_Text")?.GetComponent<Label>()?.Text = lines[index];
        }
    }
}
