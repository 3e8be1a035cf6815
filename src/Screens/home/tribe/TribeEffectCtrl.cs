using System.Collections.Frozen;
using System.Numerics;
using Game.App;

namespace Screens.Home;

/// <summary>Lights a lantern at a building for each level since the last multiple of five, and celebrates each new level.</summary>
public sealed partial class TribeEffectCtrl : Component
{
    private const float LanternScale = 0.55f;

    /// <summary>Lanterns hang above and to the right of this point: the name of the building and its level lie beyond.</summary>
    private const float MinLanternY = -38, MinLanternX = -40;

    private const int BuildEffect = 10008022, LightEffect = 10008024, FiveEffect = 10008025;
    private const int LanternCount = 5;

    /// <summary>How long the effect of the new level plays before its lantern is lit.</summary>
    private const float BuildEffectSeconds = 0.8f;

    /// <summary>The positions of the five lanterns of each building, before they are scaled.</summary>
    private static readonly FrozenDictionary<int, Vector2[]> lanternPositions = new Dictionary<int, Vector2[]>
    {
        [Building.ChiefsHut] = [new(2, -98), new(-45, -95), new(-91, -88), new(-133, -76), new(-169, -60)],
        [Building.LumberMill] = [new(69, -96), new(105, -75), new(125, -34), new(118, 6), new(94, 29)],
        [Building.Quarry] = [new(-98, -86), new(-83, -116), new(-127, -115), new(-114, -146), new(-153, -155)],
        [Building.PetHouse] = [new(3, -58), new(51, -63), new(91, -50), new(121, -26), new(118, 3)],
        [Building.TalentAltar] = [new(-58, -202), new(-50, -172), new(0, -135), new(50, -170), new(61, -198)],
        [Building.Forge] = [new(-53, -109), new(-97, -98), new(-123, -70), new(-133, -33), new(-123, 0)],
    }.ToFrozenDictionary();

    [View] private List<SceneObject> ItemList = null!, TopEffectList = null!;

    private readonly EffectLoader lanternLight = new(), fiveLight = new();
    private TribeItemCtrl building = null!;
    private Sequence? celebration;
    private int buildType, lastLevel;

    private int Level => Save.GetBuildData(buildType).Level;

    /// <summary>Whether the player sees the lanterns: neither a window nor the inside of another building lies over the map.</summary>
    private bool IsInSight => SceneObject.ActiveInHierarchy && WindowUI.GetOnlyMain();

    public void Init(int id, TribeItemCtrl item)
    {
        buildType = id;
        building = item;
        UpdateData();
        PlaceLanterns();
        UpdateEffect();
    }

    /// <summary>Takes the level as it is, without a celebration.</summary>
    public void UpdateData() => lastLevel = Level;

    public void OnHandleNotification(INotification notification)
    {
        var isBuilt = notification is { Name: NotifyConst.Build_LevelUp_OnCall or NotifyConst.Build_Complete_OnCall, Body: int builtType }
            && builtType == buildType;
        if (isBuilt || notification.Name == NotifyConst.MainUI.MainUI_UpdatePage)
            UpdateEffect();
    }

    /// <summary>Moves all lanterns to the middle of the building.</summary>
    [ForScripts]
    public void ResSetZero()
    {
        foreach (var item in ItemList)
        {
            item.Transform.LocalPosition = default;
            item.Transform.LocalEulerAngles = default;
        }
    }

    /// <summary>Ends a celebration at once when the page closes: the screen is unlocked, and the building is shown as ready.</summary>
    public void Stop()
    {
        if (celebration?.IsAlive != true)
            return;
        celebration.Kill();
        lanternLight.StopLoad();
        fiveLight.StopLoad();
        building.RemoveBuildEffect();
        WindowUI.ShowMask(false);
        Notice.Send(NotifyConst.Windows.BuildingReady, buildType);
    }

    private void PlaceLanterns()
    {
        var positions = lanternPositions.GetValueOrDefault(buildType, []);
        var lift = Math.Max(0, MinLanternY - positions.Select(static position => position.Y * LanternScale).DefaultIfEmpty().Min());
        foreach (var (item, position) in ItemList.Zip(positions))
        {
            var x = position.X * LanternScale;
            item.Transform.LocalPosition = new(x < MinLanternX ? -x : x, position.Y * LanternScale + lift, 0);
        }
    }

    private void UpdateEffect()
    {
        var level = Level;
        var isNew = level == lastLevel + 1;
        // Hut, mill and quarry are built in the first minutes, when there is enough else to see: their celebration keeps nobody waiting.
        var isEarly = level == 1 && buildType is Building.ChiefsHut or Building.LumberMill or Building.Quarry;
        if (isNew && !isEarly)
        {
            Celebrate(level % LanternCount == 0 && IsInSight);
            return;
        }

        if (isNew && IsInSight)
            fiveLight.PlayUIEffect(FiveEffect, Transform);
        lastLevel = level;
        ShowLanterns(isFifth: false);
        building.UpdateBuildIcon();
    }

    /// <param name="isFifth">Whether all five lanterns shine, as they do for a moment at each fifth level.</param>
    private void ShowLanterns(bool isFifth)
    {
        foreach (var (index, light) in TopEffectList.Index())
            light.SetActive((isFifth || index < Level % LanternCount) && building.GetUnlock());
    }

    private void Celebrate(bool isFifth)
    {
        lastLevel = Level;
        if (Celebrations.IsPlayerElsewhere)
        {
            building.UpdateBuildIcon();
            ShowLanterns(isFifth: false);
            Notice.Send(NotifyConst.Windows.BuildingReady, buildType);
            return;
        }

        var anchor = ItemList[(lastLevel + LanternCount - 1) % LanternCount].Transform;
        // At each fifth level, all lanterns shine for a while.
        var allLanternsSeconds = isFifth ? 1 : 0.1f;
        var fadeSeconds = isFifth ? 2 : 0.2f;
        WindowUI.ShowMask(true);
        building.PlayBuildEffect(BuildEffect);
        celebration?.Kill();
        celebration = Tweens.New().InRealTime().Wait(BuildEffectSeconds).Call(() =>
        {
            building.RemoveBuildEffect();
            lanternLight.PlayUIEffect(LightEffect, anchor);
            if (!isFifth)
                return;
            ShowLanterns(isFifth: true);
            fiveLight.PlayUIEffect(FiveEffect, Transform);
        }).Wait(allLanternsSeconds).Call(() =>
        {
            building.UpdateBuildIcon();
            ShowLanterns(isFifth: false);
        }).Wait(fadeSeconds).Call(() =>
        {
            lanternLight.StopLoad();
            fiveLight.StopLoad();
            WindowUI.ShowMask(false);
            Notice.Send(NotifyConst.Windows.BuildingReady, buildType);
        });
    }
}
