namespace Screens.Tribe;

/// <summary>Shows a text in rows, one for each of its lines.</summary>
public sealed class TextRows(SceneObject template, Transform parent)
{
    private readonly List<SceneObject> rows = [];

    /// <summary>Shows the rows below everything else in the parent.</summary>
    /// <param name="text">The text; null to hide all rows.</param>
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
