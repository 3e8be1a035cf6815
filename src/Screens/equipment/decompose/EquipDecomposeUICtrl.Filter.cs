namespace Screens.Equipment;

/// <summary>A filter ticks items by quality, so that a full bag is empty again in two taps. The server keeps the choice.</summary>
public sealed partial class EquipDecomposeUICtrl
{
    private const int PetChoice = 357, EquipmentChoice = 358; // slots of the data that the server keeps

    private static readonly int[] menuPageQualityList = [2, 3, 4, 5], babyQualityList = [-1, 5, 6];

    [View] private SceneObject EquipMenu = null!, mpageCopyItem = null!;
    [View] private ButtonCtrl mMenuCloseBtn = null!;
    [View] private Label NowSelectText = null!;

    private readonly List<SceneObject> menuPageItemList = [];

    private int[] Qualities => pageIndex == CHILD_TYPE.Baby ? babyQualityList : menuPageQualityList;

    private int Choice => pageIndex == CHILD_TYPE.Baby ? PetChoice : EquipmentChoice;

    private int QualityMask => Save.CustomData[Choice] is >= 1 and var quality ? quality : Qualities[0];

    private void InitFilter()
    {
        SelectBtn.onClick = OpenMenuPanel;
        mMenuCloseBtn.onClick = () => EquipMenu.SetActive(false);
    }

    private void OpenFilter()
    {
        EquipMenu.SetActive(false);
        SelectBtn.SceneObject.SetActive(pageIndex != CHILD_TYPE.ColorGem);
        if (Save.CustomData[Choice] < 1)
            Save.base_lg.UpdateCustomData(Choice, Qualities[0], false);
    }

    private void OpenMenuPanel()
    {
        EquipMenu.SetActive(true);
        while (menuPageItemList.Count < Qualities.Length)
            menuPageItemList.Add(mpageCopyItem.Copy(mpageCopyItem.Transform.Parent!.SceneObject));
        foreach (var (index, entry) in menuPageItemList.Index())
        {
            entry.SetActive(index < Qualities.Length);
            if (index >= Qualities.Length)
                continue;
            entry.Find("Text")?.GetComponent<Label>()?.Text = NameOf(index);
            entry.Find("Now")?.SetActive(Qualities[index] == QualityMask);
            entry.GetComponent<ButtonCtrl>()?.onClick = () =>
            {
                Save.base_lg.UpdateCustomData(Choice, Qualities[index], false);
                EquipMenu.SetActive(false);
                AutoChooseEquip();
                mInfinity.Refresh();
            };
        }
    }

    /// <summary>
    /// Ticks equipment up to the chosen quality, except for what the player had better wear, or pieces of pets of just that
    /// quality. Gems the player ticks himself.
    /// </summary>
    private void AutoChooseEquip()
    {
        if (pageIndex != CHILD_TYPE.ColorGem)
        {
            chooseList.Clear();
            var ticked = equipItemList.Where(item => pageIndex == CHILD_TYPE.Baby
                ? item.Quality == QualityMask
                : item.Quality <= QualityMask && !wanted.Contains(item.ItemGUID));
            chooseList.AddRange(ticked.Select(static item => item.ItemGUID));
        }

        ShowChoice();
        ShowFilter();
    }

    private void ShowFilter()
    {
        var index = pageIndex == CHILD_TYPE.ColorGem ? -1 : Array.IndexOf(Qualities, QualityMask);
        NowSelectText.Text = index < 0 ? "" : Text("当前选择：%s1", NameOf(index));
    }

    private string NameOf(int index) => Text($"{(pageIndex == CHILD_TYPE.Baby ? "宠物" : "")}分解品质选择_{index}");
}
