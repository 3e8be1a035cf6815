namespace Game.Battle;

/// <summary>Fighters, things on the floor, bullets and sounds that are used again.</summary>
public static partial class GameLogic
{
    public static int EntityGet(string key, Action<SceneObject>? callback) => Release.EntityCache.Get(key, callback);

    public static void EntityStopGet(string key, int resCallbackKey) => Release.EntityCache.StopGet(key, resCallbackKey);

    public static void EntityCache(SceneObject? o, int maxcount) => Release.EntityCache.Cache(o, maxcount);

    public static void GoodsGet(string key, Action<SceneObject>? callback) => Release.GoodsCache.Get(key, callback);

    public static void GoodsCache(SceneObject? o, int maxcount) => Release.GoodsCache.Cache(o, maxcount);

    public static void BulletCache(int bulletID, SceneObject? o) => Release.Bullet.Cache(bulletID, o);

    internal static SceneObject? TakeBullet(int bulletID, bool isMainPlayer) =>
        GameState == EGameState.Over || IsBulletRecycle ? null : (isMainPlayer ? Release.PlayerBullet : Release.Bullet).Take(bulletID);
}
