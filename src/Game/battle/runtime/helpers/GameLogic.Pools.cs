namespace Game.Battle;

/// <summary>Fighters, things on the floor, bullets and sounds that are used again.</summary>
public static partial class GameLogic
{
    public static int EntityGet(string key, Action<SceneObject>? callback) => Release.EntityCache.Get(key, callback);

    public static void EntityStopGet(string key, int res_callbak_key) => Release.EntityCache.StopGet(key, res_callbak_key);

    public static void EntityCache(SceneObject? o, int maxcount) => Release.EntityCache.Cache(o, maxcount);

    public static void GoodsGet(string key, Action<SceneObject>? callback) => Release.GoodsCache.Get(key, callback);

    public static void GoodsCache(SceneObject? o, int maxcount) => Release.GoodsCache.Cache(o, maxcount);

    /// <summary>A bullet of anybody but the hero. None comes when the battle is over, or while its bullets are taken away.</summary>
    public static void BulletGet(int bulletID, Action<SceneObject>? callback) => GetBullet(bulletID, false, callback);

    public static void PlayerBulletGet(int bulletID, Action<SceneObject>? callback) => GetBullet(bulletID, true, callback);

    public static void BulletCache(int bulletID, SceneObject? o) => Release.Bullet.Cache(bulletID, o);

    public static SceneObject? HoldGet(string key, bool stereo, Action<SceneObject>? callback) => Hold.Pool.Get(key, stereo, callback);

    public static void HoldCache(SceneObject? o) => Hold.Pool.Cache(o);

    internal static SceneObject? TakeBullet(int bulletID, bool is_main_player) =>
        GameState == EGameState.Over || IsBulletRecycle ? null : (is_main_player ? Release.PlayerBullet : Release.Bullet).Take(bulletID);

    private static void GetBullet(int bulletID, bool is_main_player, Action<SceneObject>? callback)
    {
        if (TakeBullet(bulletID, is_main_player) is not { } bullet)
            return;
        callback?.Invoke(bullet);
        bullet.SetActive(true);
    }
}
