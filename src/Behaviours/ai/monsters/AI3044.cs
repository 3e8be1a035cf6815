namespace Game.Battle;

/// <summary>Digs its way beside the hero, leaps onto him, and strikes.</summary>
public sealed class AI3044() : AIGroundBase(
    s => [
        s.Move(m => new AIMove1026(m, range: 5)), s.FaceHero(),
        s.Sprint(s.Weapon(), s.Move(m => new AIMove1055(m, s.Weapon(0, 1222), seconds: 1, effectID: 3500025))),
        s.Wait(100, 500), s.Attack(), s.Wait(3000, 3500),
    ],
    rerolls: true);
