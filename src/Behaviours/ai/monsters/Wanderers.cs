/*
 * Each class is a script that wanders for 2000 ms and then attacks; they differ in the pause after
 * the attack, and four have none, so only wandering parts their shots.
 */
namespace Game.Battle;

// Monsters that wander and shoot
public class AI3007() : Script(s => [s.Wander(2000), s.Seq(s.Attack(), s.Wait(500, 1000)), s.Wait(400)]);
public class AI3021() : Script(s => [s.Wander(2000), s.Seq(s.Attack(), s.Wait(600, 1000))]);
public class AI3031() : Script(s => [s.Wander(2000), s.Seq(s.Attack(), s.Wait(1500))]);
public class AI3034() : Script(s => [s.Wander(2000), s.Attack()]);
public class AI3036() : Script(s => [s.Wander(2000), s.Attack()]);
public class AI3040() : Script(s => [s.Wander(2000), s.Attack()]);
public class AI3042() : Script(s => [s.Wander(2000), s.Attack()]);
