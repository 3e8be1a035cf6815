namespace Screens.Equipment;

/// <summary>A filter ticks by quality, so that a full bag is empty again in two taps. The server keeps the choice.</summary>
public sealed partial class EquipDecomposeUICtrl
{
    private const int PetChoice = 357, EquipmentChoice = 358; // the numbers that the server keeps of them

    private static readonly int[] MenuPageQualityList = [2, 3, 4, 5], BabyQualityList = [-1, 5, 6];

    [View] private SceneObject EquipMenu = null!, mpageCopyItem = null!;
    [View] private ButtonCtrl mMenuCloseBtn = null!;
    [View] private Label NowSelectText = null!;

    private readonly List<SceneObject> MenuPageItemList = [];

    private int[] Qualities => mPageIndex == CHILD_TYPE.Baby ? BabyQualityList : MenuPageQualityList;

    private int Choice => mPageIndex == CHILD_TYPE.Baby ? PetChoice : EquipmentChoice;

    private int mQualityMask => Save.CustomData[Choice] is >= 1 and var quality ? quality : Qualities[0];

    private void InitFilter()
    {
        SelectBtn.onClick = OpenMenuPanel;
        mMenuCloseBtn.onClick = () => EquipMenu.SetActive(false);
    }

    private void OpenFilter()
    {
        EquipMenu.SetActive(false);
        SelectBtn.SceneObject.SetActive(mPageIndex != CHILD_TYPE.ColorGem);
        if (Save.CustomData[Choice] < 1)
            Save.base_lg.UpdateCustomData(Choice, Qualities[0], false);
    }

    private void OpenMenuPanel()
    {
        EquipMenu.SetActive(true);
        while (MenuPageItemList.Count < Qualities.Length)
            MenuPageItemList.Add(mpageCopyItem.Copy(mpageCopyItem.Transform.Parent!.SceneObject));
        foreach (var (index, entry) in MenuPageItemList.Index())
        {
            entry.SetActive(index < Qualities.Length);
            if (index >= Qualities.Length)
                continue;
            entry.Find("Text")?.GetComponent<Label>()?.Text = NameOf(index);
            entry.Find("Now")?.SetActive(Qualities[index] == mQualityMask);
            entry.GetComponent<ButtonCtrl>()?.onClick = () =>
            {
                Save.base_lg.UpdateCustomData(Choice, Qualities[index], false);
                EquipMenu.SetActive(false);
                AutoChooseEquip();
                mInfinity.Refresh();
            };
        }
    }

    /// <summary>Equipment up to the chosen quality but for what the player had better wear, or pieces of pets of just that quality. Gems the player ticks himself.</summary>
    private void AutoChooseEquip()
    {
        if (mPageIndex != CHILD_TYPE.ColorGem)
        {
            mChooseList.Clear();
            mChooseList.AddRange(mEquipItemList.Where(item => mPageIndex == CHILD_TYPE.Baby ? item.Quality == mQualityMask
                : item.Quality <= mQualityMask && !wanted.Contains(item.ItemGUID)).Select(static item => item.ItemGUID));
        }

        ShowChoice();
        ShowFilter();
    }

    private void ShowFilter()
    {
        var index = mPageIndex == CHILD_TYPE.ColorGem ? -1 : Array.IndexOf(Qualities, mQualityMask);
        NowSelectText.Text = index < 0 ? "" : Text("当前选择：%s1", NameOf(index));
    }

    private string NameOf(int index) => Text($"{(mPageIndex == CHILD_TYPE.Baby ? "宠物" : "")}分解品质选择_{index}");
}
