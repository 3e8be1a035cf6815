using ClientLogic.Common.ConfigBase;
using LuaInterfaces;

namespace Screens.Shared;

/// <summary>The places of a weekly card for which the player chooses rewards.</summary>
public enum CUSTOM_CARD_QUEUE_TYPE
{
    CUSTOM_CARD_QUEUE_TYPE_0 = 0,
    CUSTOM_CARD_QUEUE_TYPE_1 = 1,
    CUSTOM_CARD_QUEUE_TYPE_2 = 2,
}

/// <summary>A reward that the player can choose. If he holds it for a while, its details are shown.</summary>
public sealed partial class RewardItem : Component, IUpdate
{
    private const int ClickEffect = 10008516, OnClickEffect = 10008517;

    [View] private Image ItemBgImg = null!, ItemImg = null!;
    [View] private Button ItemBtn = null!;
    [View] private Label ItemNum = null!;
    [View(Optional = true)] private SceneObject? Mask, Select;
    [View] private RedNodeCtrl NextRed = null!;

    private readonly EffectLoader effect = new();
    private DBCKeyValue? rewardSet;
    private Action<RewardItem>? onClickCall;
    private bool isEmpty;

    /// <summary>For how many seconds the reward has been held; below 0 while it is not.</summary>
    private float heldSeconds = -1;

    /// <summary>Whether the last touch has shown the details. Its end is no tap then, and chooses nothing.</summary>
    private bool wasHeld;

    /// <summary>How many seconds the reward must be held until its details are shown; 0 for never.</summary>
    public float Press { get; set; } = 1;

    private LocalSave.RewardData? Reward => isEmpty || rewardSet is null ? null : new[] { rewardSet }.Rewards().FirstOrDefault();

    /// <param name="onCall">Called when the reward is tapped; null to show its details.</param>
    public void InitItem(DBCKeyValue rewardSet, Action<RewardItem>? onCall)
    {
        this.rewardSet = rewardSet;
        onClickCall = onCall;
        isEmpty = false;
        if (Reward is not { } reward || !reward.TryShowIcon(ItemBgImg, ItemImg))
            return;
        ItemBgImg.SceneObject.SetActive(true);
        ItemNum.Text = reward.count.ToString();
    }

    /// <summary>Shows an empty place, for which something can be chosen.</summary>
    public void ShowEmptyItem()
    {
        isEmpty = true;
        SpriteManager.GetEquip("DingZhiZhouKa03", ItemImg);
        ItemBgImg.SceneObject.SetActive(true);
        SpriteManager.GetCharUI("CharUI_Quality1", ItemBgImg);
        ItemNum.Text = "";
    }

    public void ShowMask(bool isShown) => Mask?.SetActive(isShown);

    public void ShowSelect(bool isShown) => Select?.SetActive(isShown);

    /// <summary>Marks the reward as the next one to choose.</summary>
    public void ShowNext(bool isNext) => NextRed.ShowWarning(isNext);

    public void PlayClickEffect() => effect.PlayUIEffect(ClickEffect, Transform);

    public void PlayOnClickEffect() => effect.PlayUIEffect(OnClickEffect, Transform);

    public void RemoveEffect() => effect.StopLoad();

    public void ShowItemInfo() => Reward?.Explain();

    public void LongPress(bool isStart) => heldSeconds = isStart ? 0 : -1;

    public void Update()
    {
        if (heldSeconds < 0 || Press <= 0)
            return;
        heldSeconds += GameTime.RealDelta;
        if (heldSeconds <= Press)
            return;
        LongPress(isStart: false);
        wasHeld = true;
        ShowItemInfo();
    }

    protected override void Awake()
    {
        ShowMask(false);
        ShowSelect(false);
        ItemBtn.Click = () =>
        {
            if (rewardSet is null || isEmpty || wasHeld)
                return;
            if (onClickCall is null)
                ShowItemInfo();
            else
                onClickCall(this);
        };
        // The button takes the press, so the cell around it would never hear of one.
        ItemBtn.SceneObject.AddComponent<ClickEventTrigger>().triggers.AddRange(
        [
            new(EventTriggerType.PointerDown, _ =>
            {
                wasHeld = false;
                LongPress(isStart: true);
            }),
            new(EventTriggerType.PointerUp, _ => LongPress(isStart: false)),
        ]);
    }

    protected override void OnDisable()
    {
        RemoveEffect();
        LongPress(isStart: false);
    }
}
