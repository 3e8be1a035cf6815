using Engine.Ui;

namespace Game.Battle;

/// <summary>Fills the battle's pools room by room, so that nothing has to be made in the middle of a fight.</summary>
public sealed partial class HoldManager
{
    private readonly List<SceneObject> made = [];
    private int lastPreload = -1;

    /// <summary>Applies a row of table Preload_load, once a battle and only in rising order.</summary>
    public void PreLoad(int id)
    {
        if (lastPreload >= id || LocalModelManager.Instance.Preload_load.GetBeanById(id) is not { } row)
            return;
        lastPreload = id;
        foreach (var (bullet, count) in Counts(row.PlayerBulletsPath))
            Fill(GameLogic.Release.PlayerBullet, bullet, count);
        foreach (var (bullet, count) in Counts(row.BulletsPath))
            Fill(GameLogic.Release.Bullet, bullet, count);
        foreach (var (goods, count) in Counts(row.GoodsPath))
        {
            for (var i = 0; i < count; i++)
                GameLogic.EffectGet($"Game/Food/{goods}", made.Add);
            made.ForEach(GameLogic.EffectCache);
            made.Clear();
        }

        foreach (var atlas in row.PicturePath ?? [])
            Singletons.Get<Sprites>().Find(atlas, "");
    }

    /// <summary>All are taken out before the first goes back, else it would be the same one each time.</summary>
    private void Fill(BulletManager pool, int bullet, int count)
    {
        for (var i = 0; i < count; i++)
            pool.Get(bullet, made.Add);
        foreach (var instance in made)
            pool.Cache(bullet, instance);
        made.Clear();
    }

    /// <summary>Entries such as "1001,5".</summary>
    private static IEnumerable<(int Id, int Count)> Counts(string[]? texts) =>
        from text in texts ?? []
        let parts = text.Split(',')
        where parts.Length == 2
        select (int.Parse(parts[0]), int.Parse(parts[1]));
}
