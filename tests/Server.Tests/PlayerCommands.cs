/*
 * Turns a text table of requests into test cases and into the packets that carry them. All cuts
 * Cases into PlayerCommand records, whose cells stay plain text until a helper reads them:
 * ReadGoods, ReadTooLittle and ReadAll take the cells of what he has, pays and gets, and ReadSteps
 * and Read take the cell of commands. ReadSteps has to come before Read, because it replaces names
 * such as "run" by numbers, and Read knows only numbers. The methods keep no state between calls
 * and send nothing; a mistake in a row shows itself when the row is read.
 */
namespace Server.Tests;

/// <summary>
/// What a player can ask for, and what it costs and brings by <see cref="SmallRules"/>. A new request needs a row in <see cref="Cases"/>:
/// <c>CommandTests</c> also finds out whether he gets it for less, too often, or for nonsense.
/// </summary>
public static class PlayerCommands
{
    /// <summary>
    /// What he asks for | what he must have done before, and what he has for the commands that lead there | the commands, the last of
    /// which is tested | how often he can have it | exactly what it costs | exactly what it brings.
    /// A command is its number with its arguments, as <see cref="Read"/> takes it, or a name of <see cref="steps"/>. Money has the names of
    /// <see cref="Currency"/>, things those of the first table of <see cref="SmallRules"/>, and all else those of <see cref="PlayerStates"/>.
    /// He can have it "often", "twice" or "once". What is "due" he can have once, and it comes by letter when he does not ask for it in time.
    /// What he can "never" have is refused although he could pay, and although each command before it is done. Where the second time costs
    /// or brings something else, that stands behind a semicolon.
    /// </summary>
    private const string Cases = """
        Equipment:
        a place gets a level                   | bow                             | 546 2.0 1.0; 31 0 2 1                           | often | scroll, 60 Gold; 2 scroll, 90 Gold; 3 scroll, 120 Gold | place level
        no other scroll raises it              | bow, potion, 60 Gold            | 546 2.0 1.0; 31 0 2 1                           | never
        it has no fourth level                 | bow, 9 scroll, 900 Gold         | 546 2.0 1.0; 31 0 2 1; 31 0 2 1; 31 0 2 1; 31 0 2 1 | never
        a place is fed                         | bow                             | 546 2.0 1.0; 30 0 2 1                           | once  | bow                                 | place star, place food
        a ring feeds no bow                    | bow, ring                       | 546 2.0 1.0; 30 0 2 1                           | never
        a locked piece feeds nobody            | bow, bow                        | 546 2.0 1.0; 35 56 2 1 1; 30 0 2 1              | never
        a worn piece feeds nobody              | bow                             | 546 2.0 1.0; 30 0 1 0                           | never
        a place takes one star                 | bow, bow, bow                   | 546 2.0 1.0; 30 0 2 1; 30 0 2 2                 | never
        a ring is not worn as a bow            | ring                            | 546 2.0 1.0                                     | never
        nor in exchange for one                | bow, ring                       | 546 2.0 1.0; 546 1.0 2.1                        | never
        a piece gets a star                    | bow                             | 67 2 0                                          | twice | 10 Stardust; 20 Stardust            | star
        a piece takes the next stage           | bow, 30 Stardust                | 67 2 0; 67 2 0; 68 2 0 1                        | once  | 400 Gold                            | -1 bow, better bow
        not before it has all its stars        | bow, 10 Stardust, 400 Gold      | 67 2 0; 68 2 0 1                                | never
        some have no next stage                | better bow, 30 Stardust, 400 Gold | 67 2 0; 67 2 0; 68 2 0 1                      | never
        it keeps its sockets                   | bow, 30 Stardust                | 67 2 0; 67 2 0; 68 2 0 0                        | once  | 400 Gold, 6 Diamonds                | -1 bow, better bow
        a gem is set                           | better bow                      | 37 2 0 0 2 1                                    | often | ruby                                | set gem; ruby
        a scroll is no gem                     | better bow, scroll              | 37 2 0 0 2 1                                    | never
        a bright gem needs a better socket     | better bow, bright gem          | 37 2 0 0 2 1                                    | never
        a gem is taken out                     | better bow, ruby                | 37 2 0 0 2 1; 38 2 0 0                          | once  |                                     | ruby, -1 set gem
        a socket opens by luck                 | 2 journey, bow                  | 62 2 0 1                                        | often | 100 Gold                            | socket;socket;
        it opens for sure                      | 2 journey, bow                  | 62 2 0 0                                        | often | 100 Gold, 20 Diamonds               | socket
        a ring has no sockets                  | 2 journey, ring, 100 Gold       | 62 2 0 1                                        | never
        none opens beside a gem                | 2 journey, better bow, ruby, 100 Gold | 37 2 0 0 2 1; 62 2 0 1                    | never
        gems are compounded                    | forge                           | 36 31                                           | often | 3 ruby                              | great ruby
        a piece becomes an ancient one         | workshop                        | 36 12 1 2 3                                     | once  | better bow, better bow, scroll, 30 Gold | ancient bow
        it does not go into itself             | workshop, better bow, better bow, scroll, 30 Gold | 36 12 1 1 3                   | never
        a ring does not become a bow           | workshop, ring, better bow, scroll, 30 Gold | 36 12 1 2 3                         | never
        a ring goes into no bow                | workshop, better bow, ring, scroll, 30 Gold | 36 12 1 2 3                         | never
        one piece does not count twice         | workshop, better bow, better bow, 30 Gold | 36 12 1 2 2                           | never
        a locked piece goes into none          | workshop, better bow, better bow, scroll, 30 Gold | 35 56 2 1 1; 36 12 1 2 3      | never
        nor does a worn one                    | workshop, better bow, better bow, scroll, 30 Gold | 546 2.1 1.0; 36 12 1 2 3      | never
        a gem becomes a bright one             | workshop                        | 36 32 1                                         | often | ruby, 10 Gold                       | bright gem
        a great ruby becomes none              | workshop, great ruby, 10 Gold   | 36 32 1                                         | never
        a gift moves on                        | better bow, workshop            | 35 72 1 2 1 2 0                                 | once  | better bow, 9 Gold                  | 60 Gold
        it does not move to a ring             | workshop, ring, better bow, 9 Gold | 35 72 1 2 1 2 0                              | never
        it does not move to a simple bow       | workshop, bow, better bow, 9 Gold | 35 72 1 2 1 2 0                               | never
        it does not move to itself             | workshop, better bow, 9 Gold    | 35 72 1 2 0 2 0                                 | never
        it does not leave a locked piece       | workshop, better bow, better bow, 9 Gold | 35 56 2 1 1; 35 72 1 2 1 2 0           | never
        it does not leave a worn piece         | workshop, better bow, better bow, 9 Gold | 546 2.1 1.0; 35 72 1 1 0 2 0           | never
        two pieces go into the furnace         | workshop                        | 35 74 1 1 2                                     | once  | better bow, better bow              | 2 potion
        two simple ones do not                 | workshop, bow, bow              | 35 74 1 1 2                                     | never
        nor does one that is locked            | workshop, better bow, better bow | 35 56 2 1 1; 35 74 1 1 2                       | never
        nor does one that is worn              | workshop, better bow, better bow | 546 2.1 1.0; 35 74 1 1 2                       | never
        nor the same one twice                 | workshop, better bow            | 35 74 1 1 1                                     | never
        a piece is recast                      | 2 journey, bow                  | 71 2 0                                          | often | 50 Diamonds
        a soul makes a recast free             | 2 journey, ancient bow, soul of recasts | 71 2 0                                  | once  |                                     | free recast
        some pieces cannot be recast           | 2 journey, better bow, 50 Diamonds | 71 2 0                                       | never
        a recast is kept                       | 2 journey, bow, 50 Diamonds     | 71 2 0; 72 2 0 1                                | once
        another piece does not get it          | 2 journey, bow, bow, 50 Diamonds | 71 2 0; 72 2 1 1                               | never
        ancient powers are recast              | bow, workshop                   | 99 2 0                                          | often | 40 Diamonds
        one of them is kept                    | bow, 40 Diamonds, workshop      | 99 2 0; 100 2 0 1 1                             | once
        another piece does not get them        | workshop, bow, bow, 40 Diamonds | 99 2 0; 100 2 1 1 1                             | never
        only what was drawn is kept            | workshop, bow, 40 Diamonds      | 99 2 0; 100 2 0 1 2                             | never
        the bag is sorted                      | ruby, bow                       | 557 2                                           | often
        a piece is locked                      | bow                             | 35 56 1 1 1                                     | often
        a piece is taken apart                 |                                 | 66 2 0 1                                        | once  | bow                                 | 60 Gold, 2 Stardust
        its stars are worth what they cost     | 10 Stardust                     | 67 2 0; 66 2 0 1                                | once  | bow                                 | 60 Gold, 12 Stardust, -1 star
        a potion is not                        | potion                          | 66 2 0 1                                        | never
        a piece with a gem is not              | better bow, ruby                | 37 2 0 0 2 1; 66 2 0 1                          | never
        a locked piece is not                  | bow                             | 35 56 1 1 1; 66 2 0 1                           | never
        a worn piece is not                    | bow, bow                        | 546 2.0 1.0; 66 1 0 1                           | never
        A run and its rooms:
        the hero gets up for diamonds          |                                 | run; 16 4                                       | once  | 30 Diamonds                         | revival
        nobody gets up outside of a run        | 30 Diamonds                     | 16 4                                            | never
        he gets up for a potion                |                                 | run; 16 23 0                                    | once  | potion
        one potion is enough for a run         | drunk potion, potion            | 16 23 0                                         | never
        he gets up for a video                 |                                 | run; 81 0 2 -1; 81 1 2 -1; 16 23 1              | once  |                                     | revival
        defeats are forgotten                  |                                 | 75 0 0                                          | often
        a room comes after the one before      |                                 | run; room; 16 0 0 1 1 0 0 0 3                   | never
        a room belongs to a run                |                                 | room                                            | never
        other doors come                       |                                 | run; room; 16 10                                | often | 1 DestinyKeys
        not outside of a room                  | DestinyKeys                     | run; 16 10                                      | never
        the trader sells something             |                                 | run; room; 16 14 1 8 -1 -1 -1 -1 -1; 16 15 8    | once  | 15 Diamonds                         | ruby
        he shows his goods once in a room      |                                 | run; room; 16 14 1 8 -1 -1 -1 -1 -1; 16 14 1 8 -1 -1 -1 -1 -1 | never
        he is gone in the next                 | 15 Diamonds                     | run; room; 16 14 1 8 -1 -1 -1 -1 -1; won; next room; 16 15 8 | never
        a wish, with a discount                |                                 | run; room; 16 16 4 _ 5000 0                     | often | 50 Offerings
        a drink, with a discount               |                                 | run; room; 16 18 6 0 5000 0                     | often | 50 Offerings                        | 30 Gold
        a god says farewell                    |                                 | run; room; 16 29                                | once  |                                     | 25 Offerings
        nobody stands outside of a room        |                                 | run; 16 29                                      | never
        the first wheel of a run pays          |                                 | run; room; 16 5 0                               | once  |                                     | 40 Gold
        the wheel of a room pays each turn     |                                 | run; room; 16 5 3 7 0                           | once  |                                     | 7 Offerings
        no wheel turns outside of a room       |                                 | run; 16 5 0                                     | never
        a wheel makes the run richer           |                                 | run; room; 16 5 2                               | once  | 50 Diamonds
        The shop and its chests:
        keys are bought                        |                                 | 18 301 0 0                                      | twice | 30 Diamonds; 40 Diamonds            | 20 Stamina
        keys come for a video                  |                                 | 81 0 3 -1; 81 1 3 -1; 18 301 1 1                | once  |                                     | 5 Stamina
        each video counts once a day           |                                 | 81 0 3 -1; 81 1 3 -1; 18 301 1 1; 81 0 3 -1     | never
        a video that was not begun does not    |                                 | 81 1 3 -1                                       | never
        some are not there yet                 |                                 | 81 0 8 -1                                       | never
        gold is bought                         |                                 | 18 101 0 0                                      | often | 20 Diamonds                         | 1000 Gold
        gold comes for nothing                 |                                 | 18 101 1 0                                      | twice |                                     | 1000 Gold
        a card brings more of it               | week card                       | 18 102 1 0                                      | twice |                                     | 1000 Gold
        no video doubles that                  | week card                       | 81 0 7 -1; 81 1 7 -1; 18 102 1 1                | never
        twice the gold comes for a video       |                                 | 81 0 7 -1; 81 1 7 -1; 18 101 1 1                | once  |                                     | 2000 Gold
        a chest opens for diamonds             |                                 | 19 0 2                                          | often | 10 Diamonds; 20 Diamonds            | ruby
        a chest opens for a video              |                                 | 81 0 13 -1; 81 1 13 -1; 19 0 6                  | once  |                                     | ruby
        it opens for a draw                    |                                 | 19 0 1                                          | often | SmallDraws                          | ruby
        it opens five times                    |                                 | 19 0 3                                          | often | 45 Diamonds                         | 5 ruby
        it opens ten times                     |                                 | 19 0 4                                          | often | 80 Diamonds                         | 10 ruby
        the great chest opens for nothing      |                                 | 19 1 0                                          | once  |                                     | ruby, 10 ChestPoints
        it opens for no video                  |                                 | 81 0 13 -1; 81 1 13 -1; 19 1 6                  | never
        not twice in an hour                   | draw half an hour ago           | 19 1 0                                          | never
        nor does the small one                 | draw half an hour ago           | 19 0 0                                          | never
        ten draws bring two pieces and a gift  |                                 | 19 1 5                                          | often | 10 GreatDraws                       | 9 ruby, 2 ancient bow, 50 Gold, 100 ChestPoints
        wishes fill a box                      |                                 | 79                                              | often | 100 ChestPoints                     | 70 Gold
        a box out of the bag opens             |                                 | 45 1 1                                          | often | box                                 | ruby, 50 Gold
        a box on the way opens                 |                                 | 17 1 0 0                                        | once  |                                     | 200 Gold
        the next one waits for it              |                                 | 17 2 0 0                                        | never
        and another for the way                |                                 | 17 1 0 0; 17 2 0 0; 17 3 0 0                    | never
        a video fills it twice                 |                                 | 81 0 12 -1; 81 1 12 -1; 17 1 0 1                | once  |                                     | 400 Gold
        something is bought that changes       | 2 journey                       | 35 17 -1 1 1 0; 35 18 _ 9 1 1                   | once  | 40 Gold                             | 2 ruby
        the goods change for nothing           |                                 | 35 17 _ 1 1 0                                   | once
        the goods change earlier               |                                 | 35 17 _ 1 0 0; 35 17 _ 1 0 0                    | twice | 5 Diamonds; 10 Diamonds
        something is bought that is there once |                                 | 35 49 _ 1103 1                                  | once  | 30 Diamonds                         | 2 ruby
        three of these are there a day         |                                 | 35 49 _ 1101 1                                  | often | 30 Diamonds                         | 2 ruby
        two of these at once                   |                                 | 35 49 _ 1101 2                                  | once  | 60 Diamonds                         | 4 ruby
        others wait for his journey            | 2 journey                       | 35 49 _ 1102 1                                  | often | 30 Diamonds                         | 2 ruby
        Talents:
        a talent is opened                     |                                 | 60 5                                            | once  | 100 Gold                            | talent
        some wait for the altar                | 100 Gold                        | 60 6                                            | never
        it brings them                         | talent altar                    | 60 6                                            | once  | 100 Gold                            | talent
        a talent is raised                     | 100 Gold                        | 60 5; 32 5 1                                    | twice | 3 TalentKeys; 4 TalentKeys          | talent point
        a point is taken back                  | 100 Gold, 3 TalentKeys          | 60 5; 32 5 1; 32 5 0                            | once  |                                     | 3 TalentKeys, -1 talent point
        talents are taken back                 | 100 Gold, 7 TalentKeys          | 60 5; 32 5 1; 32 5 1; 26                        | once  | 100 Diamonds                        | 7 TalentKeys, -2 talent point
        the harvest is paid before it loses one| harvest talent                  | 32 108 0                                        | once  |                                     | 1440 Gold, 3 TalentKeys, -1 talent point
        Looks:
        a frame is bought                      |                                 | 35 47 2                                         | once  | 10 Diamonds                         | frame
        a frame that is not out yet is not     | 10 Diamonds                     | 35 47 3                                         | never
        a frame is shown                       | 10 Diamonds                     | 35 47 2; 35 48 2 1                              | often
        wings are bought                       |                                 | 35 70 1                                         | once  | 10 Diamonds                         | wings
        wings are worn                         | 10 Diamonds                     | 35 70 1; 35 71 1 1                              | often
        clothes are bought                     |                                 | 35 75 1                                         | once  | 10 Diamonds                         | clothes
        clothes are worn                       | 10 Diamonds                     | 35 75 1; 35 76 1 1                              | often
        not before he has it                   |                                 | 35 48 2 1                                       | never
        a fashion is bought                    |                                 | 35 28 _ 3                                       | twice | 10 Diamonds                         | fashion, fashion level; potion
        some are sold for leaves only          | 10 Diamonds                     | 35 28 _ 4                                       | never
        a fashion is worn                      | 10 Diamonds                     | 35 28 -1 3; 35 29 _ 3 1 -1                      | often
        a fashion is raised                    | 10 Diamonds                     | 35 28 -1 3; 35 30 _ 3                           | once  | 5 Gold                              | fashion level
        it grows no higher than its owner      | 10 Diamonds, 10 Gold            | 35 28 _ 3; 35 30 _ 3; 35 30 _ 3                 | never
        a fashion gets its second stage        | 10 Diamonds                     | 35 28 -1 3; 35 65 3                             | once  | 7 Gold
        a simple one does not                  | 10 Diamonds, 7 Gold             | 35 28 _ 5; 35 65 5                              | never
        a place for its help opens             |                                 | 35 63 0                                         | once  | 1 Diamonds
        it helps from there                    | 11 Diamonds, 7 Gold             | 35 28 -1 3; 35 65 3; 35 63 0; 35 64 0 3         | often
        not before its second stage            | 11 Diamonds                     | 35 28 _ 3; 35 63 0; 35 64 0 3                   | never
        not from a closed place                | 10 Diamonds, 7 Gold             | 35 28 _ 3; 35 65 3; 35 64 0 3                   | never
        not while it is worn                   | 11 Diamonds, 7 Gold             | 35 28 _ 3; 35 65 3; 35 63 0; 35 29 _ 3 1 -1; 35 64 0 3 | never
        The village:
        a page of the store house opens        |                                 | 35 69 1                                         | once  | 20 Diamonds
        a thing is stored                      |                                 | 35 68; 546 2.0 4.7                              | once  | bow
        nothing is stored on a closed page     | bow                             | 35 68; 546 2.0 4.57                             | never
        another one joins it there             | ruby, box                       | 35 68; 546 2.0 4.7; 45 2 1; 546 2.0 4.8         | once  |                                     | -1 ruby
        it comes back to its heap              | ruby, box, scroll               | 35 68; 546 2.0 4.7; 45 2 1; 546 4.7 2.5         | once  |                                     | ruby
        a day is signed                        | Birthday                        | 35 73                                           | once  |                                     | 5 Diamonds, signed day
        a first morning has a gift             | FirstMornings                   | 782                                             | once  |                                     | 5 Gold, signed day
        a building is begun                    |                                 | 35 0 3                                          | once  | 10 Gold
        some wait for his level                | 0 pet house                     | 35 0 6                                          | never
        the quarry rises no further            | quarry                          | 35 0 4                                          | never
        a building is hurried, and then done   | 10 Gold                         | 35 0 3; 35 25 3                                 | often | 4 Diamonds;
        not before it is begun                 |                                 | 35 25 3                                         | never
        a building is done                     | 10 Gold, 4 Diamonds             | 35 0 3; 35 25 3; 35 19 3                        | once  |                                     | building level, begun quest
        a pet house comes with a footprint     | 9 level, 0 pet house, 10 Gold   | 35 0 6; 35 19 6                                 | once  |                                     | building level, begun quest, scroll
        a forge comes with what it burns       | 0 forge                         | 35 0 8; 35 19 8                                 | once  |                                     | building level, begun quest, furnace stage, 2 scroll
        an altar comes with a talent           | 0 talent altar                  | 35 0 7; 35 19 7                                 | once  |                                     | building level, begun quest, talent, 3 TalentKeys
        a workshop comes with bounties         | 0 workshop                      | 35 0 10; 35 19 10                               | once  |                                     | building level, 3 begun quest, board
        not before its time                    | 10 Gold                         | 35 0 3; 35 19 3                                 | never
        the quarry's store is emptied          | quarry                          | 35 1 4                                          | once  |                                     | 50 StoneKeys
        a furnace is opened                    |                                 | 35 20 8 0                                       | once  | 10 Gold                             | furnace stage
        it has no third stage                  | 3 journey, 90 Gold              | 35 20 8 0; 35 20 8 0; 35 20 8 0                 | never
        some wait for a greater forge          | 10 Gold                         | 35 20 8 1                                       | never
        a furnace is fed                       | 10 Gold                         | 35 20 8 0; 35 13 8 0 0                          | often | 2 scroll                            | bow
        a closed one is not                    | 2 scroll                        | 35 13 8 0 0                                     | never
        a furnace takes a mixture              | 10 Gold                         | 35 20 8 0; 35 13 8 0 5 4 3                      | once  | scroll, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys
        not with too little wood               | 10 Gold, scroll, 6 StoneKeys, 3 WoodKeys, 3 ForgeKeys | 35 20 8 0; 35 13 8 0 6 3 3 | never
        charcoal ends its work                 | 10 Gold, scroll, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys | 35 20 8 0; 35 13 8 0 5 4 3; 35 24 0 | once | charcoal
        it does not burn without any           | 10 Gold, charcoal               | 35 20 8 0; 35 24 0                              | never
        a furnace is emptied                   | 10 Gold, scroll, charcoal, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys | 35 20 8 0; 35 13 8 0 5 4 3; 35 24 0; 35 14 8 0 | once |       | bow, 12 material in plans
        its piece needs its time               | 10 Gold, scroll, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys | 35 20 8 0; 35 13 8 0 5 4 3; 35 14 8 0 | never
        a place for artifacts opens            | workshop                        | 35 42 0 0                                       | once  | 5 Gold                              | artifact level
        it takes a stage                       | workshop, bow, 15 Gold          | 35 42 0 0; 35 44 2 0 7 0; 35 43 0               | once  | 7 Gold
        not without an artifact                | workshop, 12 Gold               | 35 42 0 0; 35 43 0                              | never
        not before its first level             | workshop, 7 Gold                | 35 43 0                                         | never
        it rises no further without it         | workshop, 10 Gold               | 35 42 0 0; 35 42 0 1                            | never
        an artifact is taken out               | 5 Gold, workshop                | 35 42 0 0; 35 44 2 0 7 0                        | once  | bow, 10 Gold                        | artifact
        a new one takes its place              | workshop, bow, bow, 15 Gold     | 35 42 0 0; 35 44 2 0 7 0; 35 44 2 1 7 0         | once  | 10 Gold                             | -1 bow
        not without a place for it             | workshop, bow, 10 Gold          | 35 44 2 0 7 0                                   | never
        not out of a ring                      | workshop, ring, 15 Gold         | 35 42 0 0; 35 44 2 0 7 0                        | never
        not out of a locked piece              | workshop, bow, 15 Gold          | 35 42 0 0; 35 56 1 1 1; 35 44 2 0 7 0           | never
        not out of a worn piece                | workshop, bow, bow, 15 Gold     | 35 42 0 0; 546 2.0 1.0; 35 44 1 0 7 0           | never
        it is worn                             | bow, 15 Gold, workshop          | 35 42 0 0; 35 44 2 0 7 0; 35 45 7               | often
        an artifact that he lacks is not       | workshop, 5 Gold                | 35 42 0 0; 35 45 7                              | never
        it is taken off                        | bow, 15 Gold, workshop          | 35 42 0 0; 35 44 2 0 7 0; 35 45 7; 35 46 0      | once
        it stands in the handbook              | bow, 15 Gold, workshop          | 35 42 0 0; 35 44 2 0 7 0; 35 50 1               | once  |                                     | 100 Diamonds
        an empty handbook pays nothing         | workshop                        | 35 50 1                                         | never
        Pets:
        a pet comes to its footprint           | pet house                       | 27 5                                            | once  | scroll, 10 Gold                     | pet, pet level
        not before his second level            | pet house, 1 level, scroll, 10 Gold | 27 5                                        | never
        a pet is fed                           | scroll, 10 Gold, pet house      | 27 5; 28 5                                      | once  | 160 Gold, 30 PetFood                | pet level
        a place for pets opens                 | pet house                       | 69 0 0                                          | once  | 8 Diamonds
        the next one waits for the house       | 2 pet house                     | 69 0 1                                          | never
        a pet takes it                         | scroll, 10 Gold, 8 Diamonds, pet house | 27 5; 69 0 0; 41 0 5                     | often
        it leaves it                           | pet house, scroll, 10 Gold, 8 Diamonds | 27 5; 69 0 0; 41 0 5; 41 0 -1            | often
        it takes no closed one                 | pet house, scroll, 10 Gold      | 27 5; 41 0 5                                    | never
        a pet is helped to learn on            | scroll, 10 Gold, pet house      | 27 5; 69 4 5                                    | once  | 20 Gold
        its second talent wakes                | scroll, 10 Gold, pet house      | 27 5; 69 5 5                                    | once  | 30 Gold
        a pet wakes                            | scroll, 40 Gold, pet house      | 27 5; 69 5 5; 69 6 5                            | once  | potion
        not before its second talent           | pet house, scroll, potion, 10 Gold | 27 5; 69 6 5                                 | never
        a pet breaks through                   | scroll, potion, 40 Gold, 2 pet house | 27 5; 69 5 5; 69 6 5; 69 7 5               | once  | 9 Diamonds
        not before it is awake                 | 2 pet house, scroll, 40 Gold, 9 Diamonds | 27 5; 69 5 5; 69 7 5                   | never
        footprints are traded                  | scroll, 10 Gold, 2 pet house    | 27 5; 69 8 1 1                                  | often | potion                              | ruby
        not those of a stranger                | 2 pet house, potion             | 69 8 1 1                                        | never
        a bond is claimed                      | scroll, 10 Gold, pet house      | 27 5; 106 1                                     | once  |                                     | 20 Gold
        not before the pet has learned         | pet house, scroll, 10 Gold      | 27 5; 106 2                                     | never
        a bond teaches a soul skill            | scroll, 10 Gold, pet house      | 27 5; 106 1; 69 9 6                             | once  | 20 SoulLights                       | soul
        some skills are not there yet          | pet house, scroll, 10 Gold, 20 SoulLights | 27 5; 106 1; 69 9 7                   | never
        not before the bond is claimed         | pet house, scroll, 10 Gold, 20 SoulLights | 27 5; 69 9 6                          | never
        the skill grows with each light        | scroll, 10 Gold, 20 SoulLights, pet house | 27 5; 106 1; 69 9 6; 69 10 6          | twice | 1 SoulLights
        it gives all lights back               | scroll, 10 Gold, 22 SoulLights, pet house | 27 5; 106 1; 69 9 6; 69 10 6; 69 10 6; 69 11 6 | once | 6 Diamonds                  | 2 SoulLights
        the basket opens for nothing           |                                 | 19 2 0                                          | once  |                                     | ruby, 50 Gold, 10 PetPoints
        not twice in a day                     | draw half an hour ago           | 19 2 0                                          | never
        the basket opens for draws             |                                 | 19 2 5                                          | often | 10 PetDraws                         | 10 ruby, 500 Gold, 100 PetPoints
        lessons are bought                     | scroll, 10 Gold, pet house      | 27 5; run; 69 1                                 | twice | 5 Diamonds                          | 3 lesson
        not by who has no pet to learn         | 5 Diamonds                      | run; 69 1                                       | never
        only on the way                        | 5 Diamonds                      | 69 1                                            | never
        Passes:
        the rest of a level is bought          | ElitePass, 97 stamp             | 35 33 0                                         | once  | 6 Diamonds                          | level of the pass
        the last level has no rest             | ElitePass, 3 level of the pass, 97 stamp, 6 Diamonds | 35 33 0                    | never
        a level has a gift                     | ElitePass, 2 level of the pass  | 35 31 1 2                                       | due   |                                     | 5 Diamonds
        a second one comes with the card       | ElitePass, 2 level of the pass, card | 35 31 0 2                                  | due   |                                     | 30 Gold
        a chest stands behind the last level   | ElitePass, 3 level of the pass  | 35 31 1 3                                       | due   |                                     | 9 Diamonds
        marks of the trail bring a gift        | Trail, 7 mark                   | 35 52 0 1                                       | due   |                                     | 5 Diamonds
        a second one comes with its card       | Trail, 7 mark, trail card       | 35 52 2 1                                       | due   |                                     | 30 Gold
        marks of the high trail bring a gift   | HighTrail, 7 high mark          | 35 77 0 1                                       | due   |                                     | 5 Diamonds
        a second one comes with the high card  | HighTrail, 7 high mark, high card | 35 77 2 1                                     | due   |                                     | 30 Gold
        a chest stands at its end              | HighTrail, 17 high mark         | 35 77 0 2                                       | due   |                                     | 9 Diamonds
        cookies bring a gift                   | BakeOff, 6 baking               | 35 78 0 0                                       | due   |                                     | 5 Diamonds
        a second one comes with a spoon        | BakeOff, 6 baking, spoon        | 35 78 2 0                                       | due   |                                     | 30 Gold
        a stroke is painted                    | Colours                         | 35 51                                           | twice | potion                              | stroke; piece of the picture, -1 stroke
        a painted piece has a gift             | Colours, piece of the picture   | 35 58 0 1                                       | due   |                                     | 5 Diamonds
        the golden lane is bought              | Colours                         | 35 53                                           | once  | 70 Diamonds
        a second gift lies there               | Colours, piece of the picture, 70 Diamonds | 35 53; 35 58 1 1                     | once  |                                     | 30 Gold
        Events:
        a line is cast in the bay              | Bay                             | 35 62                                           | often | potion                              | 3 FishScales; 3 FishScales, 3 ShellCoins; 3 FishScales, 1 ShellCoins
        a box of the bay is bought             | Bay                             | 19 3 1                                          | often | 90 FishScales                       | ruby
        casts open a box                       | Bay, 4 cast                     | 86 28 1                                         | due   |                                     | 5 Diamonds
        the wheel of petals is spun            | PetalWheel                      | 85 1 0                                          | twice | 4 Diamonds; 6 Diamonds              | ruby
        it is spun five times                  | PetalWheel                      | 85 2 0                                          | once  | 20 Diamonds                         | 5 ruby
        it is spun for a video                 | PetalWheel                      | 81 0 10 -1; 81 1 10 -1; 85 0 1                  | once  |                                     | ruby
        The defence of the tribe:
        the tribe says thanks                  | battle for the tribe            | 111 8                                           | due   |                                     | 40 Merit, 7 Renown, 7 renown
        it says more with supplies             | battle for the tribe, 90 Supplies | 109 1; 109 2; 109 3; 110; 111 8               | once  |                                     | 50 Merit, 7 Renown, 7 renown
        renown has a gift                      | 150 renown                      | 108 0 1                                         | due   |                                     | 5 Diamonds
        a villager helps                       | Attack, Defence                 | 109 1                                           | once  | 30 Supplies                         | helper
        helpers have a gift                    | 3 helper                        | 110                                             | due   |                                     | 60 Diamonds
        not after the attack                   | 3 helper, 0 Attack              | 110                                             | never
        a won battle is run through            | Attack, won wave                | 35 40 0 _ 8                                     | twice | 5 Stamina                           | 5 ruby, 2 Pearls, battle for the tribe, 40 Merit, 7 Renown, 7 renown; 4 ruby, 5 Pearls, battle for the tribe, 40 Merit, 7 Renown, 7 renown
        three battles a day are enough         | 3 battle for the tribe, won wave | 35 40 0 _ 8                                    | never
        the tribe says thanks first            | battle for the tribe            | defence                                         | never
        the statue takes offerings             | Attack                          | defence; room; 16 38 0 0 1                      | once  | 20 Offerings                        | 30 Merit
        Bounties:
        a board has a reward                   | 2 bounty                        | 82 1 0                                          | due   |                                     | 30 Gold
        it has more for a video                | 2 bounty                        | 81 0 9 -1; 81 1 9 -1; 82 1 1                    | once  |                                     | 30 Gold, ruby
        a quest that is done counts for it     | bounty, last bounty             | 681 102; 82 1 0                                 | due   |                                     | 30 Gold
        the boards come again                  | 2 bounty                        | 82 1 0; 83                                      | once  | 50 Diamonds                         | -1 board
        Battles that are over:
        a chapter is swept                     | 2 journey, 2 won chapter        | 35 40 0 2 1                                     | twice | 6 Stamina                           | ruby, 1 Pearls; ruby
        a shadow chest opens                   | shadow chest                    | 16 37 40 0                                      | once  |                                     | 90 Gold
        it holds more for the quick            | shadow chest                    | 16 37 41 0                                      | once  |                                     | 90 Gold, ruby
        it holds the most for the unhurt       | chest for the unhurt            | 16 37 1 1                                       | once  |                                     | 90 Gold
        not for the hurt                       | chest for the unhurt            | 16 37 1 0                                       | never
        and less for the slow                  | shadow chest                    | 16 37 1 0                                       | once  |                                     | 70 Gold
        hunters are sent                       | hunting ground                  | 35 32 5 0 0; 35 32 5 0 0                        | twice | 5 Diamonds; 8 Diamonds              | 20 Gold, 2 ruby
        hunters are sent for keys              | hunting ground                  | 35 32 5 1 0                                     | often | 4 Stamina                           | 20 Gold, 2 ruby
        they bring twice as much for a video   | hunting ground                  | 81 0 1 -1; 81 1 1 -1; 35 32 5 0 1               | once  |                                     | 40 Gold, 4 ruby
        Melodies and dreams:
        a note has a gift                      |                                 | 53; 55 1 1                                      | once  |                                     | 5 Diamonds
        a note that he does not know has none  |                                 | 55 1 1                                          | never
        each note is learned once              |                                 | 53; 53                                          | never
        a melody opens a chest                 |                                 | 53; 54 1 7; 56 1 0                              | once  |                                     | 30 Diamonds
        a wrong one does not                   |                                 | 53; 54 1 8                                      | never
        nor one that nobody has played         |                                 | 53; 56 1 0                                      | never
        it holds more for a video              |                                 | 53; 54 1 7; 81 0 6 -1; 81 1 6 -1; 56 1 1        | once  |                                     | 40 Diamonds
        with all melodies waiting gifts come   |                                 | 53; 54 1 7; 56 1 0; 104                         | once  |                                     | 75 Diamonds
        a deep dream has a gift                | dream                           | 16 22 0                                         | once  |                                     | 5 Diamonds
        The stall:
        the fund pays for a level              | fund, 7 level                   | 95 1                                            | once  |                                     | 5 Diamonds
        a season ends with a letter            | Season                          | 35 66                                           | once  |                                     | 100 Diamonds
        the village thanks for a chapter       | thanks, 2 won chapter           | 107 1                                           | once  |                                     | 5 Diamonds
        leaves bring a gift                    | Market, 6 leaf                  | 65 2                                            | due   |                                     | 50 Diamonds
        another one at the lanterns            | Lanterns, 6 leaf at the lanterns | 80 2                                           | due   |                                     | 50 Diamonds
        glow cubes bring one                   | Glow, 6 glow cube               | 93 2                                            | due   |                                     | 50 Diamonds
        those of a day bring another           | GlowOfTheDay, 6 glow cube of the day | 94 2                                       | due   |                                     | 50 Diamonds
        a torch has a gift                     | Torches, torch                  | 73 1                                            | due   |                                     | 5 Diamonds
        some have a great one                  | Torches, great torch            | 74 1                                            | due   |                                     | 30 Gold
        a glow torch has a gift                | GlowTorches, glow torch         | 101 1                                           | due   |                                     | 5 Diamonds
        some of them have a great one          | GlowTorches, great glow torch   | 102 1                                           | due   |                                     | 30 Gold
        a day of a round has a gift            | PicnicBasket, day of a round    | 76 1                                            | due   |                                     | 5 Diamonds
        a day of torches has one               | TorchDays, day of torches       | 77 1                                            | due   |                                     | 5 Diamonds
        a great day has a great one            | TorchDays, great day of torches | 78 1                                            | due   |                                     | 30 Gold
        a basket has a gift                    | Basket, basket                  | 87 1                                            | due   |                                     | 5 Diamonds
        the other basket has one               | Basket2, other basket           | 88 1                                            | due   |                                     | 5 Diamonds
        a card has a gift each day             | week card                       | 47 0                                            | once  |                                     | 8 Diamonds
        the first purchase has a gift          | purchase                        | 64 0                                            | once  |                                     | 60 Diamonds
        a pack is bought                       |                                 | 50 0 0 0                                        | twice | 10 Diamonds                         | 3 ruby
        it holds twice as much for a video     |                                 | 81 0 0 -1; 81 1 0 -1; 50 0 0 1                  | once  | 10 Diamonds                         | 6 ruby
        another pack does not                  | 10 Diamonds                     | 81 0 0 -1; 81 1 0 -1; 50 0 1 1                  | never
        some are only sold on one journey      | 3 journey                       | 50 0 2 0                                        | twice | 10 Diamonds                         | 3 ruby
        not on another                         | 10 Diamonds                     | 50 0 2 0                                        | never
        its new edition is counted anew        |                                 | 70 0 0                                          | once
        not when some of it was bought         | 10 Diamonds                     | 50 0 0 0; 70 0 0                                | never
        an offer is taken                      | offer                           | 52 1 0                                          | twice | 10 Diamonds                         | 3 ruby
        gold is bought where some lacks        |                                 | 611 250 3 0                                     | often | 50 Diamonds                         | 100 Gold
        something is paid in the game          |                                 | 2 2 -5                                          | often | 5 Diamonds
        Tasks:
        a quest is handed in                   | quest                           | 681 1                                           | due   |                                     | 100 Gold, 10 quest point, -1 begun quest
        the quests of a day open a box         | 10 quest point                  | 35 35 1                                         | due   |                                     | 5 Diamonds
        a story has a reward                   | story                           | 743 1                                           | once  |                                     | 10 Gold
        an errand brings marks of the trail    | Trail, errand                   | 96 1                                            | due   |                                     | 5 Diamonds, 15 mark
        an errand of the high trail            | HighTrail, errand, high card    | 112 1                                           | due   |                                     | 5 Diamonds, 15 high mark
        an errand among kites                  | Kites, errand                   | 84 1                                            | due   |                                     | 5 Diamonds, 15 kite mark
        an errand among drums                  | Drums, errand                   | 97 1                                            | due   |                                     | 5 Diamonds, 15 drum mark
        an errand among blossoms               | BlossomErrands, errand          | 89 1                                            | due   |                                     | 5 Diamonds, 15 blossom mark
        an errand of a season                  | Season, errand                  | 90 1                                            | due   |                                     | 5 Diamonds, 15 season mark
        an errand of the other season          | Season2, errand                 | 98 1                                            | once  |                                     | 5 Diamonds, 15 mark of the other season
        an errand at the well                  | WellSpent, errand               | 92 1                                            | due   |                                     | 5 Diamonds
        an errand that is not done             | Trail                           | 96 1                                            | never
        a feat is paid once                    | 2 won chapter                   | 611 251 _ 3001                                  | often |                                     | 5 Diamonds;
        At home:
        renaming costs a card                  |                                 | 10 0 Clara; 10 1 Berta                          | often | potion;
        or diamonds                            |                                 | 10 0 Clara; 10 _ Berta                          | often | 100 Diamonds;
        who was away is paid                   | hour away                       | 23                                              | once  |                                     | 216 Gold
        hunters bring what they found          | hunting ground                  | 35 1 5                                          | once  |                                     | 10 Gold, ruby
        they hunt on while their ground grows  | hunting ground                  | 35 0 5; 35 25 5; 35 19 5; 35 1 5                | once  |                                     | 10 Gold, ruby
        the basket of the harvest is emptied   | harvest talent                  | 611 252 _                                       | once  |                                     | 1440 Gold
        a pet takes a lesson                   | scroll, 30 Gold, lesson, pet house | 27 5; 69 4 5; 39 5                           | once  |                                     | -1 lesson
        What only a game master may do:
        a player makes no money                |                                 | 25 _ 100 2                                      | never
        he makes no things                     |                                 | 21 40 1                                         | never
        he sets no level                       |                                 | 33 9                                            | never
        he makes no experience                 |                                 | 34 100                                          | never
        he builds nothing at once              |                                 | 35 2 3                                          | never
        he moves no clock                      | quarry                          | 35 34                                           | never
        he cooks nothing                       |                                 | 35 10 0 1                                       | never
        he teaches no pet by himself           | pet house, scroll, 10 Gold      | 27 5; 69 2 5 3                                  | never
        he gives himself no lessons            |                                 | 69 3                                            | never
        not before it was helped               | pet house, scroll, 10 Gold, lesson | 27 5; 39 5                                   | never
        """;

    /// <summary>Commands that begin a run and lead through its first rooms.</summary>
    private static readonly Dictionary<string, string> steps = new()
    {
        ["run"] = "16 7 1 -1 1 0 1",
        ["defence"] = "16 7 1 -1 1 8 11001",
        ["room"] = "16 0 0 1 1 0 0 0 1",
        ["won"] = "16 1 4294967296 1 0 0 0 0 0",
        ["next room"] = "16 0 0 1 1 0 0 0 2",
    };

    /// <summary>
    /// Lines that end with a colon are headings and are dropped, so no row may end with one. The
    /// two bars added to each line fill up short rows: one that ends with "never" has four cells
    /// and gets an empty price and an empty gain as the fifth and sixth. A row with fewer than four
    /// cells fails with an index out of range. Empty cells are kept, because the position alone
    /// tells what a cell means; only the spaces around the text are trimmed. The table is cut anew
    /// each time the sequence is walked through.
    /// </summary>
    public static IEnumerable<PlayerCommand> All => Cases.Split('\n').Where(static line => !line.EndsWith(':'))
        .Select(static line => $"{line}||".Split('|', StringSplitOptions.TrimEntries))
        .Select(static cells => new PlayerCommand(cells[0], cells[1], cells[2], cells[3], cells[4], cells[5]));

    /// <summary>Reads "ruby, 30 Gold". Where a list has parts for several times, it is the one for this time.</summary>
    public static List<(string Name, int Count)> ReadGoods(string text, int time = 0)
    {
        // Each part between semicolons belongs to one time, counted from 0. A text without a
        // semicolon is a single part, and so is an empty one, which then gives an empty list
        // below.
        var parts = text.Split(';');
        // After the last part the same goods count for each further time: "4 Diamonds; 6 Diamonds"
        // gives 4 at time 0, and 6 at times 1, 2 and later. A semicolon at the end therefore has a
        // meaning: "potion;" has an empty second part, so it costs a potion once and nothing after
        // that, and "socket;socket;" brings something twice and then no more. Empty entries are
        // removed so that such a part becomes an empty list and not a good without a name. A time
        // below 0 fails with an index out of range.
        return [.. parts[Math.Min(time, parts.Length - 1)]
            .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Read)];

        // Reads one entry between commas, which the caller has already trimmed. The amount is
        // optional, and names may consist of several words.
        static (string Name, int Count) Read(string part)
        {
            // Only the first space matters, since it is the one that can part an amount from a
            // name: "10 quest point" is cut into "10" and "quest point". Without any space the
            // index is -1, and the whole entry is a name.
            var space = part.IndexOf(' ');
            // The word before the space counts as an amount only if it is a whole number. "60
            // Gold" gives Gold 60 and "better bow" gives "better bow" 1, for "better" is no
            // number. Amounts may be negative, as in "-1 bow" for a piece that is gone afterwards,
            // or 0, as in "0 forge" for something that he must not have yet. Because of this a
            // name can never begin with a number of its own.
            return space > 0 && int.TryParse(part[..space], out var count) ? (part[(space + 1)..], count) : (part, 1);
        }
    }

    /// <summary>What he has and pays, with one coin, thing or deed less than the command needs: once for each.</summary>
    public static IEnumerable<List<(string Name, int Count)>> ReadTooLittle(string has, string costs)
    {
        // Nothing runs before the caller walks through the sequence, and each list is made when it
        // is asked for. The goods he has are kept apart, because their number decides below which
        // entries come from them.
        var owned = ReadGoods(has);
        // First what he has and then what the tested command costs, in the order of the cells. The
        // price is that of the first time, as no time is given. The order matters: an index below
        // owned.Count means a thing he has, and any other an entry of the price.
        List<(string Name, int Count)> all = [.. owned, .. ReadGoods(costs)];
        // One case for each entry, so that a refusal can be traced to the one thing that was
        // missing. A price of "better bow, better bow, scroll, 30 Gold" gives four cases: one for
        // each bow, one for the scroll and one with 29 Gold. When he has nothing and pays nothing,
        // there is no case at all.
        for (var part = 0; part < all.Count; part++)
        {
            // A shortage has to hit the last command, not one that leads to it. For the talent
            // that is raised he has 100 Gold, which opens the talent first, and the price is 3
            // TalentKeys: the Gold is passed over, and the only case is 100 Gold with 2
            // TalentKeys. Deeds are tried although he has them from the start, since they are
            // conditions of the request itself, such as a level or a number of finished quests.
            if (part < owned.Count && !PlayerStates.IsDeed(all[part].Name))
                continue; // the earlier commands need it
            // A copy for each case, so that the shortage of one does not carry over into the next,
            // and a caller may keep or change his list.
            var tooLittle = all.ToList();
            // Exactly one less, which tests the border: 60 Gold becomes 59, and a single bow
            // becomes 0. The entry stays in its place with the smaller amount, even when that is
            // 0, so each list is as long as the full one.
            tooLittle[part] = (all[part].Name, all[part].Count - 1);
            // Hands out one complete set of goods, in which all but this entry would be enough.
            yield return tooLittle;
        }
    }

    /// <summary>What it costs several times. Pieces are named one by one, so that nobody can pay with another one.</summary>
    public static IEnumerable<(string Name, int Count)> ReadAll(string costs, int times)
    {
        // The goods for each time, the first one at index 0; times beyond the last part of the
        // text repeat that part, as ReadGoods does. They are put into an array because the sum
        // below walks through all of them once for each good. There must be at least one time:
        // with 0 the array is empty, and reading its first entry fails.
        var prices = Enumerable.Range(0, times).Select(time => ReadGoods(costs, time)).ToArray();
        // The first time decides which goods there are, and later ones are matched by position,
        // not by name, so each part of a price has to list its goods in the same order. "scroll,
        // 60 Gold; 2 scroll, 90 Gold; 3 scroll, 120 Gold" for three times gives 1 + 2 + 3 = 6
        // scrolls and 60 + 90 + 120 = 270 Gold. Where a later part is shorter, the missing entry
        // counts 0: "4 Diamonds;" stays at 4. A good that only a later part has is not counted.
        // Pieces keep the amount of the first time and are not summed.
        return prices[0].Select((part, index) =>
            PlayerStates.IsPiece(part.Name) ? part : (part.Name, prices.Sum(price => price.ElementAtOrDefault(index).Count)));
    }

    /// <summary>
    /// Cuts the cell into steps, in the order in which they are to be sent. A step that is a name
    /// is replaced as a whole, and any other stays as it is: "run; room; 16 10" becomes "16 7 1 -1
    /// 1 0 1", "16 0 0 1 1 0 0 0 1" and "16 10". Names are only looked up once, so an entry of
    /// steps must hold numbers and no other name. A misspelt name passes through here unnoticed and
    /// fails in Read, where a number is expected.
    /// </summary>
    public static string[] ReadSteps(string asks) =>
        [.. asks.Split(';', StringSplitOptions.TrimEntries).Select(static step => steps.GetValueOrDefault(step, step))];

    /// <summary>
    /// Reads the number of a command (<see cref="PDClientToWorldClientCS.CMD_DEFINE"/>) with its arguments. The last one may be a word, and _
    /// is one that the server does not read. Those of runs (16), buildings (35) and pets (69) have many actions, and name one first. From 500
    /// on the number is that of a packet of its own, such as "546 2.0 1.0", which moves an item from slot 0 of box 2.
    /// </summary>
    public static Packet Read(string step)
    {
        // The border between the two kinds of numbers: below it stand commands that share one
        // packet, and from it on the packets themselves. A command with a number of 500 or more
        // could not be written in the table.
        const int firstPacket = 500;
        // An underscore becomes 0, so the server still gets a value at that place and the
        // arguments behind it keep their positions: "35 28 _ 3" is read as "35 28 0 3". This
        // happens in the whole step, so no word in it may contain an underscore. Words are parted
        // by exactly one space; a second one would make an empty word, which the cases below
        // cannot read as a number.
        var words = step.Replace('_', '0').Split(' ');
        // The first word must be a number from 0 to 65535. Anything else throws, which is how a
        // wrong name in the table comes to light.
        var number = ushort.Parse(words[0]);
        // "35 31 1 2" takes the packet that commands share and later writes 35 into it, while "546
        // 2.0 1.0" takes packet 546 itself. The packet decides which kind of Data it carries, and
        // with that how the other words are read.
        var packet = PacketPool.GetSingleton()
            .NewPacket(number >= firstPacket ? number : (ushort)GAME_PACKET_LIST.PE_CLIENT_TO_WORLD_CLIENT_CS)!;
        // The type of the body and not the number chooses how to read the words, so the numbers of
        // packets stand only in the table. There is no case for other bodies: a packet such as
        // 782, whose row gives no arguments, goes out as it came from the pool. A new row whose
        // packet has fields of its own needs a case here, or its arguments are silently left out.
        switch (packet.Data)
        {
            // Moves an item, and needs two places after the number. "546 2.0 1.0" goes from box 2,
            // slot 0 to box 1, slot 0, and "546 1.0 2.1" exchanges a worn piece with one in the
            // bag.
            case PDSwapItem swap:
                // The first place is where the item comes from; turned round, the same step would
                // ask for the opposite move.
                swap.Source = ReadSlot(words[1]);
                swap.Target = ReadSlot(words[2]);
                break;
            // Read as a long and then pressed into the range of the field, so that a senseless
            // number can be sent too: 300 becomes 255, and -1 becomes 0. Parsing it as a byte
            // would throw before the server had a chance to refuse it.
            case PDBoxItemSort sort: sort.BoxType = byte.CreateSaturating(long.Parse(words[1])); break;
            // Here the range ends at 65535. A number of 70000 is sent as 65535, while a plain cast
            // would turn it into 4464 and might by chance name a real quest.
            case PDSubmitQuest quest: quest.QuestID = ushort.CreateSaturating(long.Parse(words[1])); break;
            // The same limits as for a quest, but for the number of a story: "743 1" hands in
            // story 1.
            case PDAchieveSubmit story: story.AchieveID = ushort.CreateSaturating(long.Parse(words[1])); break;
            // Needs two words after the number, and puts those that follow into numbered
            // arguments. "611 250 3 0" has the service 250, the command 3 and the argument 0; "611
            // 251 _ 3001" has the command 0 and the argument 3001.
            case PDNpcService service:
                // Both fields are single bytes and are filled by a cast, so the table has to keep
                // these two words between 0 and 255 if they are to arrive unchanged.
                service.ServiceType = (byte)long.Parse(words[1]);
                service.CmdID = (byte)long.Parse(words[2]);
                // Three words are used up, the packet's number and the two fields above, so the
                // fourth word becomes argument 0. Each of them must be a number, since a word
                // would throw here. In "611 252 _" nothing is left, and no argument is set.
                foreach (var (index, argument) in words.Skip(3).Index())
                    service.SetArg_INT64((byte)index, long.Parse(argument));
                // The last word is sent a second time as text, whether or not it was also an
                // argument: "611 251 _ 3001" carries 3001 both as argument 0 and as the string.
                // With "611 252 _" the string is "0", as the underscore was replaced before.
                service.CmdStrArg.SetString(words[^1]); // the number of an order
                break;
            // The common case, for each number below 500. The packet is the same for all of them,
            // so the command has to be written into it.
            case PDClientToWorldClientCS command:
                // Without this the server could not tell one command from another. The number is
                // not an argument, which is why the words after it begin at argument 0.
                command.Cmd = number;
                // The word at i becomes argument i - 1: "35 31 1 2" is command 35 with the
                // arguments 31, 1 and 2. A word that is no number goes into the string instead,
                // and its place among the arguments is left unset: "10 0 Clara" has argument 0 and
                // the string Clara. There is only one string, so a step should hold one such word
                // at most. Arguments are 64 bits wide, which the step "won" needs for its
                // 4294967296.
                for (byte i = 1; i < words.Length; i++)
                    if (long.TryParse(words[i], out var argument))
                        command.SetArg_INT64((byte)(i - 1), argument);
                    else
                        command.StrArg.SetString(words[i]);
                break;
        }

        // The packet is filled but not sent; the caller decides when that happens. Each call asks
        // the pool for a packet, so a step that is to be sent twice should be read twice.
        return packet;
    }

    /// <summary>
    /// Reads "4.57" as box 4, slot 57. The text must have exactly two parts for this; without a
    /// dot, as in "0" or "-1", or with a second dot, the result is the default position, so that a
    /// senseless argument still makes a packet. Two parts that are no numbers do throw, and so does
    /// a box above 255 or a slot below 0.
    /// </summary>
    private static BOX_POS ReadSlot(string text) =>
        text.Split('.') is [var box, var slot] ? new(byte.Parse(box), uint.Parse(slot)) : default;
}

/// <summary>A row of <see cref="PlayerCommands"/>.</summary>
public sealed record PlayerCommand(string What, string Has, string Asks, string Times, string Costs, string Brings);
