using ClientLogic.Data;
using Game.App;

namespace Screens.Pets;

/// <summary>
/// The card of a pet, from which the pet can be looked at, sent into battle and called back. The page around it sets the pet and the
/// line-up, opens the card, and passes notifications on to it.
/// </summary>
public abstract class PetCard : MediatorCtrlBase
{
    private const int ArrivalEffect = 10008046, LevelEffect = 10008003;

    private readonly EffectLoader effect = new();
    private Dictionary<int, int> slotsByPet = [];
    private int freeSlots, place = -1;

    protected PetCard() => bInitSize = false;

    protected Character_Baby? character_Baby { get; private set; }

    /// <summary>The footprint of the pet, which has its icon; without one there is nothing to draw.</summary>
    protected Equip_equip? equip_equip => Tables.Equip_equip.GetBeanById(character_Baby?.UnlockCostItemID ?? -1);

    /// <summary>An empty record while the player does not have the pet.</summary>
    protected virtual DPlayerBabyInfo m_babyinfo => Save.GetBabyInfo(character_Baby?.BabyID ?? -1);

    protected bool isHave => m_babyinfo.BabyID > 0;

    /// <summary>Where the effect of a new pet is played; null while another window plays it.</summary>
    protected abstract Transform? ArrivalAnchor { get; }

    protected abstract Transform LevelAnchor { get; }

    private bool IsDeployed => place >= 0;

    /// <param name="places">The place of each pet; -1 for none.</param>
    /// <param name="freeCount">How many places are free.</param>
    public void SetComBatInfo(Dictionary<int, int> places, int freeCount)
    {
        slotsByPet = places;
        freeSlots = freeCount;
    }

    public void UpdateBabyItem()
    {
        InitUI();
        OnLanguageChange();
    }

    /// <summary>Updates the button after the line-up has changed.</summary>
    public void UpdateCombatBtn()
    {
        var isListed = slotsByPet.TryGetValue(character_Baby?.BabyID ?? -1, out var slot);
        place = isListed ? slot : -1;
        var caption = IsDeployed ? "下阵" : "上阵";
        ShowButton(isListed ? Text(caption) : null, isHave && (freeSlots > 0 || IsDeployed));
    }

    public void ShowBabyInfo()
    {
        if (character_Baby is { } row)
            WindowUI.ShowWindow(WindowID.WindowID_BabyInfo, new BabyInfoModuleProxy(InfoOf(row)));
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name is NotifyConst.CurrencyNum_Change_OnCall or NotifyConst.Get_Item_OnCall && character_Baby is not null)
            UpdateBabyItem(); // the player may now be able to pay for the pet, or no longer
        // Some notifications carry the id of a pet, others its whole record.
        var pet = notification.Body as int? ?? (notification.Body as DPlayerBabyInfo)?.BabyID;
        if (character_Baby is not { } row || pet != row.BabyID)
            return;
        if (notification.Name == NotifyConst.Baby_UnLock_OnCall)
            Play(ArrivalEffect, ArrivalAnchor);
        else if (notification.Name == NotifyConst.Baby_Level_OnCall)
            Play(LevelEffect, LevelAnchor);
        else if (notification.Name != NotifyConst.Update_BabyInfo_List)
            return;
        UpdateBabyItem();
    }

    protected override void OnSetArgs(object?[] args) => character_Baby = args is [Character_Baby row, ..] ? row : null;

    protected override void OnOpen() => UpdateBabyItem();

    protected override void OnClose() => effect.StopLoad();

    protected abstract void InitUI();

    /// <param name="caption">The text on the button; null to keep the present one.</param>
    protected abstract void ShowButton(string? caption, bool isOn);

    protected virtual BabyInfoModuleProxy.Transfer InfoOf(Character_Baby row) => new() { character_Baby = row };

    /// <summary>Calls the pet back, or sends it to the first free place.</summary>
    protected void ToggleDeployed()
    {
        if (character_Baby is not { } row)
            return;
        if (IsDeployed)
        {
            Save.base_lg.Pet_BabyCombatUpdate(place, babyID: -1);
            return;
        }

        var freePlace = freeSlots > 0 ? Save.PetCare.FreePlaces.FirstOrDefault(-1) : -1;
        if (freePlace >= 0)
            Save.base_lg.Pet_BabyCombatUpdate(freePlace, row.BabyID);
    }

    private void Play([IdOf("Fx_fx")] int id, Transform? anchor)
    {
        if (anchor is not null && effect.TryPlay(SceneObject, id, anchor))
            Notice.Send(NotifyConst.MainUI.MainUI_BabyRedCountUpdate);
    }
}
