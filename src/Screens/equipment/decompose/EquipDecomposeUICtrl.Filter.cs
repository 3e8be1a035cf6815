using Screens.Shared;

namespace Screens.Equipment;

/// <summary>The filter, which ticks all items of the chosen quality. The server stores the choice.</summary>
public sealed partial class EquipDecomposeUICtrl
{
    /// <summary>The slots in which the server stores the chosen quality of pets and of equipment.</summary>
    private const int PetQualitySlot = 357, EquipmentQualitySlot = 358;

    /// <summary>With so many spares the player is told that they can be taken apart.</summary>
    private const int ManySpares = 5;

    private static readonly int[] equipmentQualities = [2, 3, 4, 5], petQualities = [-1, 5, 6];

    [View] private SceneObject EquipMenu = null!, mpageCopyItem = null!;
    [View] private ButtonCtrl mMenuCloseBtn = null!;
    [View] private Label NowSelectText = null!;

    private readonly List<SceneObject> filterEntries = [];
    private Sheet filterSheet = null!;

    public static bool HasManySpares => Save.mEquip.GetNoGemEquips(withWorn: false).Count(UsualSpares()) >= ManySpares;

    private int[] Qualities => page == CHILD_TYPE.Baby ? petQualities : equipmentQualities;

    private int QualitySlot => page == CHILD_TYPE.Baby ? PetQualitySlot : EquipmentQualitySlot;

    private int ChosenMaxQuality => MaxQualityIn(QualitySlot, Qualities);

    private static int MaxQualityIn(int slot, int[] qualities) => Save.CustomData[slot] >= 1 ? Save.CustomData[slot] : qualities[0];

    /// <summary>Whether the player will hardly miss a piece from his bag.</summary>
    public static bool IsSpare(LocalSave.EquipOne piece) => UsualSpares()(piece);

    /// <summary>Picks what the filter ticks when the window opens.</summary>
    private static Func<LocalSave.EquipOne, bool> UsualSpares() => SparesUpTo(MaxQualityIn(EquipmentQualitySlot, equipmentQualities));

    /// <summary>Picks the equipment up to a quality that is not better than what the player wears.</summary>
    private static Func<LocalSave.EquipOne, bool> SparesUpTo(int maxQuality)
    {
        var better = Pieces.BetterThanWorn();
        return item => item.Quality <= maxQuality && !better.Contains(item.ItemGUID);
    }

    private void InitFilter()
    {
        SelectBtn.onClick = OpenFilterMenu;
        filterSheet = new(EquipMenu, mMenuCloseBtn);
    }

    private void OpenFilter()
    {
        SelectBtn.SceneObject.SetActive(page != CHILD_TYPE.ColorGem);
        ChooseFirstQuality(EquipmentQualitySlot, equipmentQualities);
        ChooseFirstQuality(PetQualitySlot, petQualities);
    }

    /// <summary>Begins with the first quality if the player has not chosen one yet.</summary>
    private static void ChooseFirstQuality(int slot, int[] qualities)
    {
        if (Save.CustomData[slot] < 1)
            Save.SetCustomData(slot, qualities[0]);
    }

    private void OpenFilterMenu()
    {
        filterSheet.Open();
        while (filterEntries.Count < Qualities.Length)
            filterEntries.Add(mpageCopyItem.Copy(mpageCopyItem.Transform.Parent!.SceneObject));
        foreach (var (index, entry) in filterEntries.Index())
        {
            entry.SetActive(index < Qualities.Length);
            if (index >= Qualities.Length)
                continue;
            entry.Find("Text")?.GetComponent<Label>()?.Text = QualityNameOf(index);
            entry.Find("Now")?.SetActive(Qualities[index] == ChosenMaxQuality);
            entry.GetComponent<ButtonCtrl>()?.onClick = () =>
            {
                Save.SetCustomData(QualitySlot, Qualities[index]);
                filterSheet.Close();
                TickByFilter();
            };
        }
    }

    /// <summary>
    /// Ticks equipment up to the chosen quality, except for pieces that are better than the worn ones. Pieces of pets are ticked if they
    /// have exactly the chosen quality. Only the player himself ticks gems.
    /// </summary>
    private void TickByFilter()
    {
        if (page != CHILD_TYPE.ColorGem)
        {
            tickedItems.Clear();
            var ticked = listedPieces.Where(page == CHILD_TYPE.Baby ? item => item.Quality == ChosenMaxQuality : SparesUpTo(ChosenMaxQuality));
            tickedItems.AddRange(ticked.Select(static item => item.ItemGUID));
        }

        mInfinity.Refresh();
        ShowTicked();
        ShowFilter();
    }

    private void ShowFilter()
    {
        var index = page == CHILD_TYPE.ColorGem ? -1 : Array.IndexOf(Qualities, ChosenMaxQuality);
        NowSelectText.Text = index < 0 ? "" : Text("当前选择：%s1", QualityNameOf(index));
    }

    private string QualityNameOf(int index) => Text($"{(page == CHILD_TYPE.Baby ? "宠物" : "")}分解品质选择_{index}");
}
