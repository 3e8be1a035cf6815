using System.Text.RegularExpressions;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using Presses;
using Screens.Home;

namespace Far;

/// <summary>A press on something that the player has seen.</summary>
/// <param name="Path">The window, and the node in it. Those of a list have the same.</param>
/// <param name="Words">What stands on its cell, but for numbers, which change.</param>
/// <param name="Thing">The thing of the bag that lies there; 0 for none.</param>
/// <param name="Rank">Its number among those with the same words and thing.</param>
/// <param name="Index">Its number among all with the same path, also those that cannot be pressed now.</param>
/// <param name="Name">What it is called for people.</param>
public sealed partial record Deed(string Path, string Words, ulong Thing, int Rank, int Index, string Name)
{
    private const string Back = "back";

    /// <summary>What he was asked then: one question after the other can stand in the same window.</summary>
    private readonly string question = ReadQuestion();

    /// <summary>Seconds since the first press.</summary>
    public double Time { get; init; }

    public bool IsBackKey => Name == Back;

    public bool IsInFront => Path.StartsWith($"{Presser.Front} ") && question == ReadQuestion();

    /// <summary>What can be pressed in the window in front.</summary>
    public static List<Control> Controls => Presser.Parts((PAGE_TYPE)LocalSave.Instance.MainUICurrPage);

    public static Deed PressBackKey() => new($"{Presser.Front} ", "", 0, 0, 0, Back);

    public static Deed? On(Control control) => DescribeAll(PathOf(control)).Find(entry => entry.Control == control).Deed;

    /// <summary>What the player meant, where other things lie by now; null when it is gone.</summary>
    public Control? FindControl()
    {
        var all = DescribeAll(Path);
        var alike = all.FindAll(other => other.Deed.Words == Words && other.Deed.Thing == Thing);
        return alike.Find(other => other.Deed.Rank == Rank && other.Deed.Index == Index).Control
            ?? alike.Find(other => other.Deed.Index == Index).Control
            ?? alike.FirstOrDefault().Control
            ?? (Thing == 0 ? all.Find(other => other.Deed.Index == Index).Control : null);
    }

    /// <summary>The window, and the node in it, the same for all cells of a list.</summary>
    public static string PathOf(Control control) => $"{Presser.Front} {Digits().Replace(control.SceneObject.Path, "")}";

    private static string ReadQuestion() =>
        WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow) ? WordsOn(WindowUI.GetView(WindowID.WindowID_PopWindow)!) : "";

    private static List<(Control Control, Deed Deed)> DescribeAll(string path)
    {
        // Those that cannot be pressed now still show how large a cell is.
        var all = new List<Control>();
        WindowUI.GetView(Presser.Front)?.GetComponentsInChildren(all, alsoInactive: true);
        all.RemoveAll(control => PathOf(control) != path);
        var described = new List<(Control Control, Deed Deed)>();
        foreach (var control in Controls.Where(control => PathOf(control) == path))
        {
            var words = WordsOn(CellOf(control, all));
            var thing = control.SceneObject.GetComponentInParent<EquipOneCtrl>()?.equipdata?.ItemGUID ?? 0;
            var rank = described.Count(other => other.Deed.Words == words && other.Deed.Thing == thing);
            described.Add((control, new(path, words, thing, rank, all.IndexOf(control), Presser.NameOf(control))));
        }

        return described;
    }

    /// <summary>The largest node around a control that holds no other of its kind.</summary>
    private static SceneObject CellOf(Control control, List<Control> all)
    {
        var cell = control.Transform;
        while (all.Count > 1 && cell.Parent is { } parent && !all.Exists(other => other != control && IsWithin(other.Transform, parent)))
            cell = parent;
        return cell.SceneObject;
    }

    private static bool IsWithin(Transform? node, Transform above)
    {
        while (node is not null && node != above)
            node = node.Parent;
        return node is not null;
    }

    private static string WordsOn(SceneObject cell)
    {
        var labels = new List<Label>();
        cell.GetComponentsInChildren(labels);
        return string.Join('|', labels.Select(static label => Numbers().Replace(label.Text, "")));
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();

    /// <summary>Numbers and signs.</summary>
    [GeneratedRegex(@"<[^>]*>|[\d.:/%]+")]
    private static partial Regex Numbers();
}
