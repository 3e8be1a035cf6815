using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

public sealed partial class ReleaseManager
{
    /// <summary>Takes the battle down. A fault in one part does not keep the others.</summary>
    public void Release()
    {
        GameTime.Scale = 1;
        // The run may go on later: what is taken from the hero now was his.
        var run = LocalSave.Instance.BattleIn;
        LocalSave.Instance.BattleIn = null;
        foreach (var step in end)
            Guard.Call(this, step);
        LocalSave.Instance.BattleIn = run;
        now = new();
    }

    private static readonly Action<ReleaseManager>[] end =
    [
        static hub => hub.Form.Release(),
        static hub => hub.GoodsCreate.Release(),
        static hub =>
        {
            if (hub.now.HasPath)
                hub.Path.DeInit();
        },
        static hub => hub.Entity.DeInit(),
        static hub => hub.EntityCache.Release(),
        static hub => hub.Bullet.BulletCleanUp(),
        static hub => hub.Bullet.Release(),
        static hub => hub.PlayerBullet.Release(),
        static hub => hub.Mode.DeInit(),
        static hub => hub.Effect.Release(),
        static hub => hub.MapEffect.Release(),
        static _ => LocalModelManager.Instance.Drop_Drop.ClearGoldDrop(),
        static _ => LocalModelManager.Instance.Level_main.Leave(),
        static _ => TipsManager.Instance.Clear(),
        static _ => Updater.UpdaterDeinit(),
        static _ => GameNode.m_Battle.Destroy(),
        static _ => SoundManager.Instance?.DeInit(),
        static hub =>
        {
            if (hub.now.HasMap)
                hub.MapCreatorCtrl.Deinit();
        },
        static hub => hub.Entity.SceneObject.Destroy(),
        static _ => TimeClock.Clear(),
        static _ => GameTools.DestroyChildren(GameNode.m_HP),
        static _ => GameLogic.ForgetFight(),
    ];
}
