using System.Text.RegularExpressions;
using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using LocalServer;
using Screens.Equipment;

namespace Presses;

/// <summary>What a player sees, and what he has.</summary>
public static class Sight
{
    /// <summary>As many letters as a player can type. Before he has chosen a name, his number stands for it.</summary>
    private const int LongestName = 24;

    /// <summary>A small window asks something: no more buttons than these are in it.</summary>
    public const int ButtonsOfQuestion = 4;

    /// <summary>How far above or below a button its row reaches, in units.</summary>
    private const float Row = 170;

    /// <summary>All that can be read now.</summary>
    public static string Read() =>
        string.Join('|',
            Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy)
                .Select(static node => node.GetComponent<Label>()?.Text)) + "|";

    /// <summary>What can be read <see cref="Beside{T}">beside</see> a button.</summary>
    public static string ReadBeside(Control button, SceneObject view) => Join(Beside<Label>(button, view));

    /// <summary>
    /// What can be seen on a button, at its height and on the cells of a price; in a small window, which asks something, all of it. Whoever
    /// looks for a price looks there.
    /// </summary>
    public static List<T> Beside<T>(Control button, SceneObject view) where T : Graphic
    {
        var height = Desktop.Drive.Nodes.Centre(button.SceneObject).Y;
        var isQuestion = IsQuestion(view);
        return Graphics<T>(view).FindAll(part => isQuestion || MathF.Abs(Desktop.Drive.Nodes.Centre(part.SceneObject).Y - height) < Row
            || part.SceneObject.GetComponentInParent<StarUpCostOne>() is not null);
    }

    /// <summary>Whether a price stands in what was read, and not just as a part of a longer number.</summary>
    public static bool HasPrice(string read, long price) => Regex.IsMatch(read, $@"(?<!\d){price}(?!\d)");

    /// <summary>Whether a small window asks something. One that asks how many has more buttons than others.</summary>
    public static bool IsQuestion(SceneObject view) =>
        Parts<ButtonCtrl>(view).Count <= ButtonsOfQuestion || view == WindowUI.GetView(WindowID.WindowID_PopWindow2);

    /// <summary>All that can be read in a window.</summary>
    public static string Read(WindowID window) =>
        WindowUI.IsWindowOpened(window) && WindowUI.GetView(window) is { } view ? Join(Graphics<Label>(view)) : "";

    private static string Join(List<Label> labels) => string.Join('|', labels.Select(static label => label.Text)) + "|";

    private static List<T> Graphics<T>(SceneObject view) where T : Graphic
    {
        var parts = new List<T>();
        view.GetComponentsInChildren(parts);
        return parts.FindAll(static part => part.SceneObject.ActiveInHierarchy);
    }

    /// <summary>Whether a badge on a button says that something waits behind it.</summary>
    public static bool IsDue(Control button) =>
        button.SceneObject.GetComponentInChildren<RedNodeCtrl>()?.SceneObject.Find("child")?.ActiveInHierarchy == true;

    /// <summary>Words that are too long for their place, even in their smallest letters.</summary>
    public static IEnumerable<string> Cut() => Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy)
        .Select(static node => node.GetComponent<Label>())
        .OfType<Label>().Where(static label => label.Overflows).Select(static label => label.Text)
        .Where(static text => text.Any(char.IsLetter) && text.Split(' ').All(static word => word.Length <= LongestName));

    /// <summary>
    /// Windows, texts, pictures, where rewards are told and how far lists are scrolled, as one number that changes with any of them.
    /// </summary>
    public static int Look()
    {
        var look = new HashCode();
        foreach (var node in Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy))
        {
            look.Add(node.Name);
            if (node.Name is "RewardTipsPanel" or "RewardShowPanel")
                look.Add(node.Transform.Position); // two rewards can hold the same
            foreach (var part in node.Components)
                if (part is Label label)
                    look.Add(label.Text);
                else if (part is Image image)
                    look.Add(image.Sprite);
                else if (part is ScrollView { Content: { } content })
                    look.Add(((int)content.LocalPosition.X, (int)content.LocalPosition.Y));
        }

        return look.ToHashCode();
    }

    /// <summary>All that the only player has; leaves are of a type of their own.</summary>
    public static Dictionary<(int Type, int Id), long> Wealth(GameServer server)
    {
        var me = server.Players.Values.Single().Character!;
        DItemBox[] boxes = [me.Bag, me.Equipment.EquipBoxInfo, me.Bank.BankBox];
        var things = boxes.SelectMany(static box => box.GetItemList()).Where(static item => item.IsValid())
            .GroupBy(static item => (0, (int)item.ItemID))
            .ToDictionary(static same => same.Key, static same => same.Sum(static item => (long)item.StackCount));
        for (var currency = 1; currency < CurrencyHelper.CharCurrencyNum; currency++)
            things[(1, currency)] = me.Purse.GetAmount(currency);
        things[(-1, 0)] = me.Settings.CustomData[PlayerSlot.Leaves]; // the purse itself lacks those of the last days
        return things;
    }

    /// <summary>What the player calls a part of his <see cref="Wealth"/>.</summary>
    public static string NameOf((int Type, int Id) asset) =>
        asset.Type < 0 ? "leaves" : new LocalSave.RewardData(asset.Type, asset.Id, 1).NameOf();

    /// <summary>What can be used in a window.</summary>
    public static List<T> Parts<T>(WindowID window) where T : Control =>
        WindowUI.IsWindowOpened(window) && WindowUI.GetView(window) is { } view ? Parts<T>(view) : [];

    /// <inheritdoc cref="Parts{T}(WindowID)"/>
    public static List<T> Parts<T>(SceneObject view) where T : Control
    {
        var parts = new List<T>();
        view.GetComponentsInChildren(parts);
        return parts.FindAll(static part => part.SceneObject.ActiveInHierarchy && part.IsUsable);
    }

    /// <summary>The button that a finger in the middle of a node would press.</summary>
    public static ButtonCtrl? Touched(SceneObject node) =>
        Singletons.Get<Pointers>().NodeAt(Desktop.Drive.Nodes.Centre(node))?.GetComponentInParent<ButtonCtrl>();
}
