/*
 * Arms the king in different ways and sets a Foe at a measured distance, then counts the blows it
 * got. The stage and the king come from KingStage. Foe stands still and only counts, so a change
 * in Hits is the king's doing, whether he struck or threw.
 */
namespace Lavafall.Game.Tests.Characters;

public sealed class KingFightTests : KingStage
{
    /// <summary>
    /// The rows change one thing at a time: a bat hits at 1.5 but not at 2.1, and not a ghost at
    /// 1.5, while superpower hits even a boss.
    /// </summary>
    [Theory]
    [InlineData(ETypeWeaponAttack.None, ETypeAttackCharacter.Enemy, 1.5f, 0)]
    [InlineData(ETypeWeaponAttack.BaseballBat, ETypeAttackCharacter.Enemy, 1.5f, 1)]
    [InlineData(ETypeWeaponAttack.BaseballBat, ETypeAttackCharacter.Enemy, 2.1f, 0)]
    [InlineData(ETypeWeaponAttack.BaseballBat, ETypeAttackCharacter.Ghost, 1.5f, 0)]
    [InlineData(ETypeWeaponAttack.PowerUp, ETypeAttackCharacter.Boss, 1.5f, 1)]
    public void He_hits_what_is_near_and_weaker(ETypeWeaponAttack weapon, ETypeAttackCharacter rank, float away, int hits)
    {
        // The foe stands on his left, away from where he looks at first, so his turning can be
        // tested as well.
        var foe = Foe.Stand(rank, -away);
        if (weapon == ETypeWeaponAttack.PowerUp) King.HandleOnReceivePowerUpPotion();
        else King.SetWeapon(weapon);
        Run(4);
        Assert.Equal(hits, foe.Hits);
        // With any weapon he ends up facing left, even towards a foe that he can't hit or reach.
        // Unarmed he goes on facing right.
        Assert.Equal(weapon == ETypeWeaponAttack.None, King.IsRight());       // he turns to whom he sees
    }

    [Fact]
    public void A_bat_in_place_of_a_hammer_reaches_no_farther_than_a_bat()
    {
        // The hammer comes first because its longer reach must not stay behind when the bat
        // replaces it.
        King.SetWeapon(ETypeWeaponAttack.Hammer);
        King.SetWeapon(ETypeWeaponAttack.BaseballBat);
        var foe = Foe.Stand(ETypeAttackCharacter.Enemy, 5);
        Run(3);
        Assert.Equal(0, foe.Hits);
    }

    /// A hammer on its way, or a bat that he finds later, takes nothing of his superpower.
    [Theory, InlineData(ETypeWeaponAttack.Hammer, 0.9f, 1.5f), InlineData(ETypeWeaponAttack.None, 0f, 1.5f),
        InlineData(ETypeWeaponAttack.None, 0f, 0.5f)]
    public void Whoever_has_superpower_keeps_it(ETypeWeaponAttack held, float secondsBefore, float secondsAfter)
    {
        var foe = Foe.Stand(ETypeAttackCharacter.Boss, -1.5f);
        if (held != ETypeWeaponAttack.None)
        {
            // The second foe on his right gives the hammer someone to be thrown at, while the boss
            // on the left is the one whose blows count.
            Foe.Stand(ETypeAttackCharacter.Enemy, 1);
            King.SetWeapon(held);
        }
        Run(secondsBefore);
        King.HandleOnReceivePowerUpPotion();
        Run(secondsAfter);
        // The bat and the fire both come after the potion, and neither may end what it gave him.
        King.SetWeapon(ETypeWeaponAttack.BaseballBat);
        King.Lose(ECharacterDieReason.Fire);
        Run(4);
        Assert.NotEqual(ECharacterState.LOSE, King.State);
        // Exactly one blow: none would mean that the bat had taken the power away.
        Assert.Equal(1, foe.Hits);
    }

    [Fact]
    public void Superpower_shows_while_he_stands()
    {
        King.HandleOnReceivePowerUpPotion();
        Run(1.5f);
        Assert.Equal("super-idle", Look.AnimationName);
        Run(4);
        // The second look comes 5.5 s after the potion, long enough to notice if another idle
        // animation took over.
        Assert.Equal("super-idle", Look.AnimationName);
    }

    /// He would go on looking round and scratching his head on the way down.
    [Fact]
    public void Falling_ends_his_idling()
    {
        King.Falldown();
        Run(4);
        Assert.Equal("fall-floor", Look.AnimationName);
    }

    SkeletalAnimation Look => King.SceneObject.GetComponentInChildren<SkeletalAnimation>()!;

    [Fact]
    public void He_throws_his_hammer_once()
    {
        Foe.Stand(ETypeAttackCharacter.Enemy, 5);
        King.SetWeapon(ETypeWeaponAttack.Hammer);
        Run(1.2f);
        var hammer = Assert.Single(Runtime.Current.Scenes.FindAll<HammerKing>());
        // After 1.2 s the hammer must be flying to the right, where the foe is.
        Assert.True(hammer.GetComponent<RigidBody>()!.Velocity.X > 5);
        Run(3);
        // Three seconds later there is still just the one, so he has thrown no second.
        Assert.Single(Runtime.Current.Scenes.FindAll<HammerKing>());
    }
}
