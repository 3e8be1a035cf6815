/*
 * Shows one pet at a time with its card and model, the fighting pets above it, and a roster of all
 * pets. The arrows, the places of the fighters and the roster all change shownIndex and then call
 * UpdateBabyItem, which redraws whatever depends on it. Notifications go to the card and the
 * roster, and those that change pets, line-up or currency also renew the badges and the roster.
 * OnOpen connects the badges and turns on the light, and OnClose undoes both.
 */
using Screens.Tribe;

namespace Screens.Pets;

/// <summary>The album of all pets, including those that the player does not have yet. Above them stand the pets that fight.</summary>
public sealed partial class TribeBabyCtrl : TribeBaseCtrl
{
    public const string View = "MainUI/Baby/PetAlbumPanel";

    [View] private Label SoltTipsText = null!, BeginText = null!, EndText = null!,
        Baby_Name1 = null!, Baby_Name2 = null!, Baby_Name3 = null!;
    [View] private Image Baby_Img1 = null!, Baby_Img2 = null!, Baby_Img3 = null!;
    [View] private List<Label> Vacancies = null!;
    [View] private ButtonCtrl Baby_Btn1 = null!, Baby_Btn2 = null!,
        Baby_Btn3 = null!, BeginArraw = null!, EndArraw = null!, LineUpBtn = null!;
    [View] private RedNodeCtrl BeginRed = null!, EndRed = null!;
    [View] private PetBody ModelStage = null!;
    [View] private NewBabyItemCtrl babyitems = null!;
    [View] private PetRoster Roster = null!;

    private PetMark[] fighterMarks = [];
    /// <summary>
    /// Position in Pets, not the number of a pet; IndexOf turns one into the other.
    /// </summary>
    private int shownIndex;

    private static List<Character_Baby> Pets => Tables.Character_Baby.GetAllBeans();

    /// <summary>The footprint of a pet, which has its icon.</summary>
    public static Equip_equip? GetBabyData(int babyID) =>
        Tables.Character_Baby.GetBeanById(babyID) is { } row ? Tables.Equip_equip.GetBeanById(row.UnlockCostItemID) : null;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        BeginText.Text = Text("上一只");
        EndText.Text = Text("下一只");
        SoltTipsText.Text = Text("出战宠物：");
        // A change of language moves no pet, so the names are redrawn without the effect.
        UpdateCombatBaby(playsEffect: false);
        UpdateBabyList();
    }

    public override void OnHandleNotification(INotification notification)
    {
        // The card gets the new places before it handles the notification itself, so that it
        // doesn't draw with the old line-up.
        if (notification.Name == NotifyConst.Baby_Combat_OnCall)
            BabyCombatOnCall();
        BabyListCall(notification);
        Roster.HandleNotification(notification);
        // These can change what the player can do for a pet, or move a pet from one list of the
        // roster to the other, so both are worked out anew.
        if (notification.Name is NotifyConst.Baby_UnLock_OnCall or NotifyConst.Baby_Level_OnCall
            or NotifyConst.Baby_Combat_OnCall or NotifyConst.CurrencyNum_Change_OnCall)
        {
            RefreshRed();
            Roster.Show(Show);
        }
    }

    /// <summary>Called when a pet has come to another place, or has left one.</summary>
    public void BabyCombatOnCall()
    {
        UpdateCombatBaby(playsEffect: true);
        babyitems.SetComBatInfo(FirstPlaces.GetCombatIDList(), FirstPlaces.GetEmptyNum());
        babyitems.UpdateCombatBtn();
    }

    public void BabyListCall(INotification notification) => babyitems.OnHandleNotification(notification);

    /// <summary>Shows the pet that the player has turned to.</summary>
    public void UpdateBabyItem()
    {
        // Hiding the arrows at both ends is what keeps shownIndex in range, since TurnPages
        // doesn't check it. With 10 pets, the first arrow is hidden at 0 and the last at 9.
        BeginArraw.SceneObject.SetActive(shownIndex > 0);
        EndArraw.SceneObject.SetActive(shownIndex < Pets.Count - 1);
        // The card must know its pet and the line-up before it is opened, because opening draws
        // it.
        babyitems.SetArgs(Pets[shownIndex]);
        babyitems.SetComBatInfo(FirstPlaces.GetCombatIDList(), FirstPlaces.GetEmptyNum());
        babyitems.Open();
        Debugger.Log($"chardata pet {Pets[shownIndex].BabyID}");
        ModelStage.Show(Pets[shownIndex].BabyID, isCalm: true);
        // The badges are relative to the pet on show, so they change with each turn of the page.
        RefreshRed();
    }

    public void UpdateBabyList()
    {
        babyitems.SetComBatInfo(FirstPlaces.GetCombatIDList(), FirstPlaces.GetEmptyNum());
        babyitems.UpdateBabyItem();
    }

    /// <param name="playsEffect">Whether an effect is played at pets that have just come to an empty place.</param>
    public void UpdateCombatBaby(bool playsEffect)
    {
        foreach (var (slot, mark) in fighterMarks.Index())
            mark.Show(slot, playsEffect);
    }

    /// <summary>Marks the arrows that lead to pets for which the player can do something.</summary>
    public void RefreshRed()
    {
        int[] duePets = [.. Save.PetCare.Unlockable(), .. Save.PetCare.FeedablePets(), .. Save.PetCare.TeachablePets()];
        // A pet missing from the table gives -1 and must be dropped, or it would count as lying
        // before the shown pet. A pet that is due for two reasons appears twice, which doesn't
        // matter to Exists.
        var indices = duePets.Select(IndexOf).Where(static index => index >= 0).ToList();
        // The shown pet marks neither arrow: at index 3, with pets due at 1 and 3, only the arrow
        // back is marked.
        BeginRed.SetValue(indices.Exists(index => index < shownIndex));
        EndRed.SetValue(indices.Exists(index => index > shownIndex));
    }

    public void ClearRed() => PetBadges.RemoveListeners(BeginRed, EndRed);

    protected override void OnInit()
    {
        fighterMarks =
        [
            new(Baby_Img1, Baby_Name1, Vacancies[0]), new(Baby_Img2, Baby_Name2, Vacancies[1]), new(Baby_Img3, Baby_Name3, Vacancies[2]),
        ];
        // The pet is looked up at the moment of the tap, so the buttons follow later changes of
        // the line-up.
        foreach (var (slot, button) in new[] { Baby_Btn1, Baby_Btn2, Baby_Btn3 }.Index())
            button.onClick = () => ShowFighter(Save.GetCombatBabyID(slot));
        BeginArraw.onClick = () => TurnPages(-1);
        EndArraw.onClick = () => TurnPages(1);
        LineUpBtn.onClick = static () => PetPages.OpenTab(PetPages.LineUpTab);
        babyitems.Init();
    }

    protected override void OnOpen()
    {
        shownIndex = 0;
        // The badges are connected before UpdateBabyItem sets their first values, so that those
        // changes are passed on too.
        PetBadges.AddListeners(BeginRed, EndRed);
        Game.Battle.GameLogic.SetLight(true, isUI: false);
        UpdateBabyItem();
        Roster.Show(Show);
    }

    protected override void OnClose()
    {
        ClearRed();
        babyitems.Close();
        Roster.Close();
        ModelStage.Hide();
        Game.Battle.GameLogic.SetLight(false, isUI: false);
    }

    private static int IndexOf(int petID) => Pets.FindIndex(row => row.BabyID == petID);

    private void TurnPages(int step)
    {
        shownIndex += step;
        UpdateBabyItem();
    }

    /// <summary>A touch on a place without a pet leads to the page where places are opened and pets are lined up.</summary>
    private void ShowFighter(int petID)
    {
        // Numbers below 1 stand for a place without a pet.
        if (petID < 1)
            PetPages.OpenTab(PetPages.LineUpTab);
        else
            Show(petID);
    }

    private void Show(int petID)
    {
        var index = IndexOf(petID);
        // A pet that isn't in the table leaves the page as it is.
        if (index < 0)
            return;
        shownIndex = index;
        UpdateBabyItem();
    }
}
