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

    /// <summary>None comes when the battle is over, or while its bullets are taken away.</summary>
    internal static SceneObject? TakeBullet(int bulletID, bool isMainPlayer)
    {
        if (GameState == EGameState.Over || IsBulletRecycle)
            return null;
        var pool = isMainPlayer ? Release.PlayerBullet : Release.Bullet;
        return pool.Take(bulletID);
    }
}
