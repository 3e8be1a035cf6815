/*
 * Fills the pen page with a card for each row of the pet table and three marks for the places in
 * the line-up. The card list and the marks are built in OnInit and filled in OnOpen, and OnClose
 * closes the shown cards. While the page is open, a notification goes to the cards first; if the
 * line-up has changed, the marks are then redrawn and the cards get the new places.
 */
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Pets;

/// <summary>The pets of the pen: a card for each that there is, and above them those that fight.</summary>
public sealed partial class PenPetsCtrl : TribeBaseCtrl
{
    public const string View = "MainUI/Baby/PetPenPanel";

    [View] private Image Baby_Img1 = null!, Baby_Img2 = null!, Baby_Img3 = null!;
    [View] private Label Baby_Name1 = null!, Baby_Name2 = null!, Baby_Name3 = null!;
    [View] private List<Label> Vacancies = null!;
    [View] private SceneObject BabyitemParent = null!;
    [View] private NewBabyItemCtrl babyitems = null!;

    private CopiedCells<NewBabyItemCtrl> babyList = null!;
    /// <summary>
    /// The index in this array is the slot: Baby_Img1 belongs to slot 0, Baby_Img3 to slot 2.
    /// </summary>
    private PetMark[] fighterMarks = [];

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        foreach (var card in babyList.Shown)
            card.UpdateBabyItem();
    }

    public override void OnHandleNotification(INotification notification)
    {
        foreach (var card in babyList.Shown)
            card.OnHandleNotification(notification);
        if (notification.Name != NotifyConst.Baby_Combat_OnCall)
            return;
        ShowFighters(playsEffect: true);
        var places = FirstPlaces.GetCombatIDList();
        var freePlaces = FirstPlaces.GetEmptyNum();
        foreach (var card in babyList.Shown)
        {
            // The card needs the new places first, as its button depends on them.
            card.SetComBatInfo(places, freePlaces);
            card.UpdateCombatBtn();
        }
    }

    protected override void OnInit()
    {
        babyList = new(babyitems, BabyitemParent);
        fighterMarks =
        [
            new(Baby_Img1, Baby_Name1, Vacancies[0]), new(Baby_Img2, Baby_Name2, Vacancies[1]), new(Baby_Img3, Baby_Name3, Vacancies[2]),
        ];
    }

    protected override void OnOpen()
    {
        // No pet has just arrived when the page opens, so no effect is played. The marks still
        // note which places are taken, so that a later change plays it only at a place that was
        // empty.
        ShowFighters(playsEffect: false);
        var places = FirstPlaces.GetCombatIDList();
        var freePlaces = FirstPlaces.GetEmptyNum();
        babyList.Show(Tables.Character_Baby.GetAllBeans(), (card, row) =>
        {
            card.SceneObject.Name = $"Pet{row.BabyID}";
            card.Init();
            card.SetArgs(row);
            card.SetComBatInfo(places, freePlaces);
            card.Open();
        });
    }

    protected override void OnClose()
    {
        foreach (var card in babyList.Shown)
            card.Close();
    }

    private void ShowFighters(bool playsEffect)
    {
        foreach (var (slot, mark) in fighterMarks.Index())
            mark.Show(slot, playsEffect);
    }
}
