using System.Collections.Frozen;
using System.Numerics;
using Game.App;
using Game.Battle;
using Mvc.Patterns;
using static Game.App.NotifyConst.UI_Currency;

namespace Screens.Home;

/// <summary>
/// Lets gains fly to the place where the player's amount is shown, even while the game is paused. The amount rises when they arrive.
/// </summary>
public sealed partial class CurrencyFlyCtrl
{
    private const float RewardDelaySeconds = 0.5f;

    /// <summary>Within this time comes all that one press has claimed.</summary>
    private const float GatherSeconds = 0.05f;

    /// <summary>Half of what an icon takes with the amount below it and the label above it.</summary>
    private const float HalfWidth = 60;

    /// <summary>
    /// The event with which each currency asks the bar where to fly. Currencies with null fly to the button of the equipment page.
    /// </summary>
    private static readonly FrozenDictionary<CurrencyType, string?> goalEvents = new Dictionary<CurrencyType, string?>
    {
        [CurrencyType.Gold] = GetEvent_GetGoldPosition,
        [CurrencyType.Diamond] = GetEvent_GetDiamondPosition,
        [CurrencyType.Key] = GetEvent_GetKeyPosition,
        [CurrencyType.Exp] = GetEvent_GetEXPPosition,
        [CurrencyType.ForgeKey] = GetEvent_GetForgeKeyPosition,
        [CurrencyType.TalentKey] = GetEvent_GetTalentKeyPosition,
        [CurrencyType.PetFood] = GetEvent_GetPetFoodPosition,
        [CurrencyType.WoodKey] = GetEvent_GetWoodKeyPosition,
        [CurrencyType.StoneKey] = GetEvent_GetStoneKeyPosition,
        [(CurrencyType)Currency.SoulLights] = GetEvent_GetDiamondPosition, // the bar has no place for them
        [CurrencyType.Scroll] = null,
        [CurrencyType.HuoZhong] = null,
        [CurrencyType.TongYong] = null,
    }.ToFrozenDictionary();

    /// <summary>These have no icon that could fly.</summary>
    private static readonly CurrencyType[] currenciesWithoutIcon =
    [
        CurrencyType.Reborn, CurrencyType.EquipJingHua, CurrencyType.PassportExp,
        CurrencyType.DiamondBoxNormal, CurrencyType.DiamondBoxLarge,
        .. Enum.GetValues<CurrencyType>().Where(type => type is >= CurrencyType.Equip_Random_Quality_1 and <= CurrencyType.Free_Ad),
    ];

    private static CurrencyFlights Flights => Singletons.Get<CurrencyFlights>();

    private static WindowMediator? Bar => Facade.Instance.RetrieveMediator(CurrencyModuleMediator.NAME) as WindowMediator;

    private static Vector3 HeroButton => Singletons.Get<HomeScreen>().PlaceOfButton((int)PAGE_TYPE.EQUIP);

    private static Vector3 ScreenCorner => new(Singletons.Get<UiScreen>().Size / 2, 0);

    /// <summary>
    /// Lets a gain fly to where its currency is shown, together with all that comes from the same place at the same time: their amounts would
    /// hide each other.
    /// </summary>
    public static void PlaySum(CurrencyType type, long amount, Vector3 start, bool isReward)
    {
        var sums = Singletons.Get<GatheredGains>().Sums;
        var gain = (type, start, isReward);
        if (sums.TryGetValue(gain, out var sum))
        {
            sums[gain] = sum + amount;
            return;
        }

        sums.Add(gain, amount);
        Flights.Begin().Wait(GatherSeconds).Call(() =>
        {
            sums.Remove(gain, out var total);
            if (Bar is null) // a window has just opened that has none
                GainTips.ShowCurrency(Currency.PlaceOf(type), (int)total);
            else
                PlayGet(type, total, start, isReward);
        });
    }

    /// <summary>Lets a gain fly from the middle of the screen to where its currency is shown.</summary>
    public static void PlayGet(CurrencyType type, long total, bool isReward = false,
        Action<long>? onLanded = null, Action? onFinish = null, bool blocksInput = false) =>
        PlayGet(type, total, Vector3.Zero, isReward, onLanded, onFinish, blocksInput);

    /// <summary>Lets a gain fly to where its currency is shown. Does nothing while the bar of currencies is closed.</summary>
    public static void PlayGet(CurrencyType type, long total, Vector3 start, bool isReward = false,
        Action<long>? onLanded = null, Action? onFinish = null, bool blocksInput = false)
    {
        if (total >= 1 && Bar is not null)
            PlayGet(type, total, isReward, start, GoalOf(type), onLanded, onFinish, blocksInput);
    }

    /// <summary>
    /// Lets the picture of a reward that a window has shown go where the player finds it: money to the bar, things to the hero. It changes no
    /// amount.
    /// </summary>
    public static void PutAway(LocalSave.RewardData reward, Vector3 start, float delay)
    {
        const float StartSize = 1.4f, EndSize = 0.6f, FlySeconds = 0.45f;
        if (Bar is null || LocalSave.IsInBattle)
            return;
        var icon = MakeIcon(start);
        icon.SceneObject.Find("Text")?.SetActive(false);
        reward.TryShowIcon(frame: null, icon.SceneObject.Find("Image")!.GetComponent<Image>()!);
        icon.LocalScale = new(StartSize);
        var goal = reward.type == (int)PropType.eCurrency ? GoalOf(Currency.TypeOf(reward.id)) : HeroButton;
        Flights.Begin()
            .Wait(delay)
            .Change(FlySeconds, progress => icon.Position = Vector3.Lerp(start, goal, progress), Ease.InQuad)
            .AlsoChange(FlySeconds, progress => icon.LocalScale = new(float.Lerp(StartSize, EndSize, progress)), Ease.InQuad)
            .Call(() => icon.SceneObject.Destroy());
    }

    /// <param name="isReward">Whether this is an extra reward, which starts a little later and is marked as such.</param>
    /// <param name="onLanded">Called with the amount when it has arrived.</param>
    public static void PlayGet(CurrencyType type, long total, bool isReward, Vector3 start, Vector3 end,
        Action<long>? onLanded = null, Action? onFinish = null, bool blocksInput = false)
    {
        if (total <= 0 || currenciesWithoutIcon.Contains(type))
            return;
        if (isReward)
        {
            Flights.Begin().Wait(RewardDelaySeconds).Call(Fly);
            return;
        }

        SoundManager.Instance?.PlayOnce(Sounds.Fly);
        Fly();

        void Fly()
        {
            if (blocksInput)
                WindowUI.ShowMask(true);
            FlyCompanions(type, total, start with { Z = 0 }, end with { Z = 0 });
            FlyIcon(GetObject(type, start, total, isReward), start with { Z = 0 }, end with { Z = 0 }, () =>
            {
                AddLanded(type, total);
                onLanded?.Invoke(total);
                NotifyLanded(type);
                if (blocksInput)
                    WindowUI.ShowMask(false);
                onFinish?.Invoke();
            });
        }
    }

    /// <summary>Creates an icon with its amount, in front of all windows.</summary>
    public static RectTransform GetObject(CurrencyType type, Vector3 start, long amount, bool isReward)
    {
        var icon = MakeIcon(start).SceneObject;
        var shownType = type switch
        {
            CurrencyType.BattleGold => CurrencyType.Gold,
            CurrencyType.BattleDiamond => CurrencyType.Diamond,
            CurrencyType.LevelExp or CurrencyType.Scroll or CurrencyType.HuoZhong or CurrencyType.TongYong => CurrencyType.Exp,
            _ => type,
        };
        SpriteManager.GetUICommonCurrency(shownType, icon.Find("Image")?.GetComponent<Image>());
        icon.Find("Text")?.GetComponent<Label>()?.Text = "+" + amount;
        icon.Find("Reward")?.SetActive(isReward);
        icon.Find("Reward/Text")?.GetComponent<Label>()?.Text = Text("奖励");
        return (RectTransform)icon.Transform;
    }

    private static RectTransform MakeIcon(Vector3 position)
    {
        var icon = Singletons.Get<Templates>().Make("UIPanel/CurrencyUI/CurrencyFly");
        GameTools.SetParentNormal(icon, UiLayers.Get("Main/FrontTips"));
        icon.Transform.Position = position;
        return (RectTransform)icon.Transform;
    }

    /// <summary>Where a currency flies: to its place in the bar, to the hero, or out of sight.</summary>
    private static Vector3 GoalOf(CurrencyType type)
    {
        if (!goalEvents.TryGetValue(type, out var eventName))
            return ScreenCorner;
        return eventName is null ? HeroButton : Bar?.GetEvent(eventName) as Vector3? ?? ScreenCorner;
    }

    /// <summary>Moves an icon a little aside, lets it wait a moment, and then moves it to its goal.</summary>
    private static void FlyIcon(RectTransform icon, Vector3 start, Vector3 end, Action onLanded)
    {
        var range = GameLogic.Width / 7f;
        var aside = start + new Vector3(GameLogic.Random(-range, range), GameLogic.Random(-range, range), 0);
        var edge = ScreenCorner.X - HalfWidth;
        aside.X = Math.Clamp(aside.X, -edge, edge);
        var group = icon.SceneObject.GetOrAddComponent<CanvasGroup>();
        group.Alpha = 0;
        Flights.Begin()
            .Change(0.2f, progress => icon.Position = Vector3.Lerp(start, aside, progress))
            .AlsoChange(0.3f, progress => group.Alpha = progress)
            .Wait(0.2f)
            .Change(1, progress => icon.Position = icon.Position with { X = float.Lerp(aside.X, end.X, progress) }, Ease.InCirc)
            .AlsoChange(1, progress => icon.Position = icon.Position with { Y = float.Lerp(aside.Y, end.Y, progress) }, Ease.Linear)
            .Wait(0.2f)
            .Call(() =>
            {
                icon.SceneObject.Destroy();
                onLanded();
            });
    }

    /// <summary>
    /// Lets small icons burst out around the one with the amount, and follow it: the more, the larger the gain. They change no amount.
    /// </summary>
    private static void FlyCompanions(CurrencyType type, long total, Vector3 start, Vector3 end)
    {
        const float Size = 0.7f, BurstRange = 150, BurstSeconds = 0.3f, FlySeconds = 0.75f;
        var count = Math.Min((int)MathF.Log2(total), MaxIcons);
        for (var i = 0; i < count; i++)
        {
            var icon = GetObject(type, start, amount: 0, isReward: false);
            icon.SceneObject.Find("Text")?.SetActive(false);
            icon.LocalScale = new(Size);
            icon.SetAsFirstSibling();
            var angle = MathF.Tau * i / count;
            var aside = start + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * (i % 2 == 0 ? BurstRange : BurstRange / 2);
            Flights.Begin()
                .Change(BurstSeconds, progress => icon.Position = Vector3.Lerp(start, aside, progress), Ease.OutQuad)
                .Wait(0.1f + 0.05f * i)
                .Change(FlySeconds, progress => icon.Position = Vector3.Lerp(aside, end, progress), Ease.InQuad)
                .Call(() => icon.SceneObject.Destroy());
        }
    }

    /// <summary>Raises the amount that is shown. The server has already raised the real one.</summary>
    private static void AddLanded(CurrencyType type, long count)
    {
        if (type == CurrencyType.Key)
        {
            Save.Modify_Key2();
            return;
        }

        if (goalEvents.GetValueOrDefault(type) is not null)
            Save.Purse.Land(Currency.PlaceOf(type), count);
    }

    private static void NotifyLanded(CurrencyType type)
    {
        if (type == CurrencyType.QuestExp)
            Notice.Send(NotifyConst.QuestExp_FlyComplete_OnCall);
        else if (type == CurrencyType.SaiJiPoint)
            Notice.Send(NotifyConst.On_Festival_GetScoreReward_OnCall);
        else if (type is CurrencyType.FishJiFen or CurrencyType.FishGuBi)
            Notice.Send(NotifyConst.On_FishCurrency_Update_OnCall, (int)type);
    }

    /// <summary>Gains that are about to fly.</summary>
    private sealed class GatheredGains
    {
        public Dictionary<(CurrencyType Type, Vector3 Start, bool IsReward), long> Sums { get; } = [];
    }
}
