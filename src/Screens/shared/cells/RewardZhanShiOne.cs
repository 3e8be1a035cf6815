using ClientLogic.Data;

namespace Screens.Shared;

/// <summary>One reward in a row: its picture and frame, its number, and a tick once it is taken. A tap shows its details.</summary>
public sealed partial class RewardZhanShiOne : Component
{
    private const int NumberSize = 19;
    private const int GemType = 2;
    private const int EpicQuality = 5;
    private const int GemEffect = 10008205, TinderEffect = 10008204, EpicEffect = 10008203;

    /// <summary>The width of a cell round which the sparks of a rare thing run just so.</summary>
    private const float FramedWidth = 104;

    [View] private ButtonCtrl RewardBtn = null!;
    [View] private Image BgImage = null!, RewarcIcon = null!;
    [View] private Label NumText = null!;
    [View] private SceneObject GetObj = null!;
    [View(Optional = true)] private Label? NameText;
    [View(Optional = true)] private SceneObject? BetterArrow;

    private readonly EffectLoader rareEffect = new() { IsBehind = true };
    private LocalSave.RewardData? rewardData;
    private DItem? item;

    /// <summary>What a tap does; null to show the details of the reward.</summary>
    public Action? OnClick { get; set; }

    /// <summary>Whether an arrow says that the piece is stronger than the worn one, in cells that have one.</summary>
    public bool IsBetter
    {
        get => BetterArrow?.ActiveSelf == true;
        set => BetterArrow?.SetActive(value);
    }

    /// <summary>Shows a reward with its count. The text and its size can be changed afterwards.</summary>
    public void InitData(LocalSave.RewardData rewardData, bool isTaken = false)
    {
        this.rewardData = rewardData;
        DestroyEffect();
        rewardData.TryShowIcon(BgImage, RewarcIcon);
        NameText?.Text = rewardData.NameOf();
        SetRewardNumText(rewardData.count.ToString());
        SetNumTextSize(NumberSize);
        GetObj.SetActive(isTaken);
    }

    /// <summary>Another name than that of the reward, in cells that show one.</summary>
    public void SetName(string name) => NameText?.Text = name;

    /// <summary>Sets the player's own item, whose details a tap then shows; null if he does not have it.</summary>
    public void InitRealEquipData(DItem? item) => this.item = item;

    public void SetRewardNumText(string text) => NumText.Text = text;

    public void SetNumTextSize(int size) => NumText.FontSize = size;

    public void SetRewardIconGray(bool isGray) => BgImage.PaintMode = RewarcIcon.PaintMode = isGray ? PaintMode.Gray : PaintMode.Normal;

    public void PlayXiYouEffect([IdOf("Fx_fx")] int effectID)
    {
        rareEffect.Scale = ((RectTransform)Transform).Size.X / FramedWidth;
        rareEffect.PlayUIEffect(effectID, Transform);
    }

    /// <summary>Plays an effect behind the cell if the reward is rare.</summary>
    public void ShineIfRare(LocalSave.RewardData reward)
    {
        if (reward.type != 0 || Tables.Equip_equip.GetBeanById(reward.id) is not { } row)
            return;
        if (row.PropType == GemType)
            PlayXiYouEffect(GemEffect);
        else if (reward.id == Fuel.Tinder)
            PlayXiYouEffect(TinderEffect);
        else if (row is { IsEquipment: true, Quality: >= EpicQuality })
            PlayXiYouEffect(EpicEffect);
    }

    public void DestroyEffect() => rareEffect.StopLoad();

    [ForScripts]
    public void OnClose() => DestroyEffect();

    [ForScripts]
    public void OnLanguageChange()
    {
        // It shows no words.
    }

    protected override void Awake()
    {
        RewardBtn.onClick = () =>
        {
            if (OnClick is null)
                rewardData?.Explain(item, canChange: false); // the cell would still show what is gone
            else
                OnClick();
        };
        GetObj.SetActive(false);
    }
}

public static class RewardZhanShiCells
{
    extension(UIResourceCreator creator)
    {
        [ForScripts]
        public RewardZhanShiOne? GetRewardZhanShiItem(Transform? parent, Action<RewardZhanShiOne?>? onLoaded = null) =>
            creator.Get("UIPanel/copyitemone", parent, onLoaded);
    }
}
