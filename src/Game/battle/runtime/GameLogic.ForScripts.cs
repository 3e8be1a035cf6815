using System.Numerics;
using Engine.Ui;
using Game.Core;
using Game.Services;

namespace Game.Battle;

public static partial class GameLogic
{
    private const int NoOrder = -10000;

    public static long Random(long min, long max) => Random((int)min, (int)max);

    public static float ScreenRatio => (float)ScreenHeight / ScreenWidth;

    public static Vector2 ScreenSize => new((float)DesignHeight * ScreenWidth / ScreenHeight, DesignHeight);

    public static float WidthReal => Math.Min((float)Width / Height * DesignHeight, DesignWidth);

    /// <summary>The mode and the chapter that the adventure page showed last.</summary>
    public static int AdventureMode
    {
        get => Settings.GetInt("GameLogic.AdventureMode", 1000);
        set => Settings.Set("GameLogic.AdventureMode", value);
    }

    public static int Main_Stage { get => Settings.GetInt("GameLogic.Main_Stage"); set => Settings.Set("GameLogic.Main_Stage", value); }

    public static SelfAttributeData UISelfAttribute { get => State.Sheet ??= new(); set => State.Sheet = value; }

    public static void GameObj_SetActive(SceneObject? o, bool set_active) => Core.TransformTool.SetActiveSelf(o, set_active);

    /// <summary>Fills the parent, as far as the anchors reach.</summary>
    public static void ResetRectTransform(Transform? trans)
    {
        if (trans is not Engine.Ui.RectTransform rect)
            return;
        rect.SizeDelta = default;
        GameTools.ResetTransform(rect);
    }

    public static void EffectSetLocalNomal(SceneObject? o)
    {
        if (o.Exists())
        {
            o.Transform.LocalPosition = Vector3.Zero;
            o.Transform.LocalScale = Vector3.One;
        }
    }

    public static void ResetEffectOrder(SceneObject? go, int layer, int order) =>
        go.TryGetComponent<EffectLayerHelper>()?.SetEffectOrder(layer, order);

    /// <summary>The same without a sound; an effect that the caller has already is left alone.</summary>
    public static SceneObject? PlayUIEffect2([IdOf("Fx_fx")] int fxId,
        Transform? parent, SceneObject? effectGo, Action<SceneObject>? onLoaded = null)
    {
        if (effectGo is not null || FindFxRow(fxId)?.Path is not { } path)
            return effectGo;
        var effect = Release.Effect.Take(path, parent, active: true);
        GameTools.SetParentNormal(effect, parent.Exists() ? parent : GameNode.m_PoolParent);
        onLoaded?.Invoke(effect);
        return effect;
    }

    public static void StopUIEffect([IdOf("Fx_fx")] int fxID, SceneObject? obj, bool insert_cache)
    {
        if (FindFxRow(fxID) is not { } row)
            return;
        SoundManager.Instance?.StopUI(row.SoundID);
        if (insert_cache)
            EffectCache(obj);
    }

    /// <summary>The order of the canvas on which an object is drawn, looking so many steps up.</summary>
    public static int GetUIRootCanvas(SceneObject? o, int steps)
    {
        if (!o.Exists() || steps <= 0)
            return NoOrder;
        if (o.GetComponent<Canvas>() is { } canvas)
            return canvas.SortingOrder;
        if (o.Transform.Parent is { } parent)
            return GetUIRootCanvas(parent.SceneObject, steps - 1);
        Debug.Log($"获取根节点失败原因：{o.Name} is on no canvas");
        return NoOrder;
    }

    /// <summary>A free place near a fighter; its own when there is none.</summary>
    public static void RandomItem(EntityBase entity, int range, out float endx, out float endz)
    {
        var map = Release.MapCreatorCtrl;
        var position = entity.position;
        var cells = map.GetRoundEmpty(position, range);
        if (cells.Count > 0)
            position = map.GetWorldPosition(cells[Random(0, cells.Count)]);
        endx = position.X;
        endz = position.Z;
    }

    /// <summary>A bullet of anybody but the hero. None comes when the battle is over, or while its bullets are taken away.</summary>
    public static void BulletGet(int bulletID, Action<SceneObject>? callback) => GetBullet(bulletID, is_main_player: false, callback);

    public static void PlayerBulletGet(int bulletID, Action<SceneObject>? callback) => GetBullet(bulletID, is_main_player: true, callback);

    public static SceneObject? HoldGet(string key, bool stereo, Action<SceneObject>? callback) => Hold.Pool.Get(key, stereo, callback);

    public static void HoldCache(SceneObject? o) => Hold.Pool.Cache(o);

    /// <summary>Surrounds and fills the letters of a text as the style of the theme does that the path ends with.</summary>
    public static void ChangeTextFontMat(Label? text, string matpath)
    {
        if (text is not null && Singletons.Get<ViewFiles>().Theme.Style(Path.GetFileName(matpath)) is { } style)
            text.Look = style.Look;
    }

    public static long GetHeroAttack(float hitratio) => (long)MathF.Ceiling((HeroAttribute?.AttackValue.ValueCount ?? 0) * hitratio);

    public static HitStruct GetBulletHitStruct(EntityBase? source, long beforeHit,
        HitType hittype, HitBulletStruct? bulletdata, int skillType) =>
        GetBulletHitStruct(source, beforeHit, hittype, bulletdata, GetHitSound(source), skillType);

    public static HitStruct GetBulletHitStruct2(EntityBase? source, long beforeHit,
        HitType hittype, HitBulletStruct? bulletdata, int skillType) =>
        GetBulletHitStruct2(source, beforeHit, hittype, bulletdata, GetHitSound(source), skillType);

    public static HitStruct GetTrapHitStruct(EntityBase? target, long beforeHit,
        [IdOf("Sound_sound")] int soundid, EElementType element, int skillType) =>
        GetTrapHitStruct(beforeHit, soundid, element, skillType);

    public static HitStruct GetBodyHitStruct(EntityBase? source, long beforeHit, int skillType) =>
        GetBodyHitStruct(source, beforeHit, BodySound, skillType);

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    private static void GetBullet(int bulletID, bool is_main_player, Action<SceneObject>? callback)
    {
        if (TakeBullet(bulletID, is_main_player) is not { } bullet)
            return;
        callback?.Invoke(bullet);
        bullet.SetActive(true);
    }
}
