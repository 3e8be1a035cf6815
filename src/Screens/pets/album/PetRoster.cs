/*
 * Splits the pet table into pets the player has and pets he lacks, and fills a list of cells for
 * each group. Show does this work and is run again after a tap or a change, with only the chosen
 * pet remembered between runs. HandleNotification passes messages on to the cells of owned pets,
 * and Close closes those cells and drops the choice.
 */
using Screens.Shared;

namespace Screens.Pets;

/// <summary>The player's pets with the level and attack of each, and below them all that are still to come.</summary>
public sealed partial class PetRoster : Component
{
    [View] private SceneObject Mine = null!, Others = null!;
    [View] private BabyItemCtrl MineCopy = null!;
    [View] private PetItemOneNew OthersCopy = null!;
    [View] private Label OthersTitle = null!, EmptyText = null!;

    private CopiedCells<BabyItemCtrl> mine = null!;
    private CopiedCells<PetItemOneNew> others = null!;
    private int chosenPetID = -1;

    /// <param name="onLook">Called when the player wants to see a pet; gets its number.</param>
    public void Show(Action<int> onLook)
    {
        var places = FirstPlaces.GetCombatIDList();
        var freePlaces = FirstPlaces.GetEmptyNum();
        // A pet the player lacks gives an empty record, whose number doesn't match the row, so the
        // pet lands under false. A group without pets comes back empty, not null.
        var pets = Tables.Character_Baby.GetAllBeans()
            .ToLookup(static row => Save.GetBabyInfo(row.BabyID).BabyID == row.BabyID);
        mine.Show([.. pets[true]], (cell, row) =>
        {
            cell.SceneObject.Name = $"Mine{row.BabyID}";
            cell.SetArgs(row);
            cell.SetComBatInfo(places, freePlaces);
            // Show also runs while the page is open; a cell that is already open is only redrawn,
            // with the places just set.
            if (cell.bOpened)
            {
                cell.UpdateBabyItem();
                return;
            }

            cell.Init();
            cell.Open();
        });
        EmptyText.Text = pets[true].Any() ? "" : Text("暂未获得任何道具！");
        OthersTitle.Text = Text("尚未拥有");
        OthersTitle.SceneObject.SetActive(pets[false].Any());
        others.Show([.. pets[false]], (cell, row) =>
        {
            cell.SceneObject.Name = $"Other{row.BabyID}";
            cell.InitData(row.BabyID, new(), mayShowBadge: true);
            cell.InitSlotInfo(slot: -1);
            cell.SetChoose(row.BabyID == chosenPetID, isTutorial: false);
            cell.OnClickCall = () =>
            {
                // A second tap on the chosen pet takes the choice back: with 5 chosen, a tap on 8
                // gives 8, and another gives -1. Showing everything again also clears the cell
                // chosen before.
                chosenPetID = row.BabyID == chosenPetID ? -1 : row.BabyID;
                Show(onLook);
            };
            cell.OnOpenInfoCall = () =>
                WindowUI.ShowWindow(WindowID.WindowID_BabyInfo, new BabyInfoModuleProxy(new() { character_Baby = row }));
            cell.OnBattleCall = () => onLook(row.BabyID);
        });
    }

    public void HandleNotification(INotification notification)
    {
        foreach (var cell in mine.Shown)
            cell.OnHandleNotification(notification);
    }

    public void Close()
    {
        chosenPetID = -1;
        foreach (var cell in mine.Shown)
            cell.Close();
    }

    protected override void Awake()
    {
        mine = new(MineCopy, Mine);
        others = new(OthersCopy, Others);
    }
}
