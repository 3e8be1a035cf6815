namespace Game.Battle;

/// <summary>The pools of fighters, things on the floor and bullets.</summary>
public static partial class GameLogic
{
    public static int EntityGet(string key, Action<SceneObject>? callback) => Release.EntityCache.Get(key, callback);

    public static void EntityStopGet(string key, int resourceCallbackKey) => Release.EntityCache.StopGet(key, resourceCallbackKey);

    public static void EntityCache(SceneObject? sceneObject, int maxCount) => Release.EntityCache.Cache(sceneObject, maxCount);

    public static void GoodsGet(string key, Action<SceneObject>? callback) => Release.GoodsCache.Get(key, callback);

    public static void GoodsCache(SceneObject? goods, int maxCount) => Release.GoodsCache.Cache(goods, maxCount);

    public static void BulletCache(int bulletID, SceneObject? bullet) => Release.Bullet.Cache(bulletID, bullet);

    /// <summary>A bullet from its pool; null when the battle is over, or while its bullets are being removed.</summary>
    internal static SceneObject? TakeBullet(int bulletID, bool isMainPlayer)
    {
        if (GameState == EGameState.Over || IsBulletRecycle)
            return null;
        var pool = isMainPlayer ? Release.PlayerBullet : Release.Bullet;
        return pool.Take(bulletID);
    }
}
