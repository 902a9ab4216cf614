/*
 * Claims gifts day by day with a clock that the tests move themselves, and compares them with the
 * expected week, the big boxes and the coins. Each test has its own game and starts at the same
 * noon. Claim gives null once the date's gift is taken, so a test has to move the clock before it
 * can claim again.
 */
using System.Globalization;
using System.Linq;
using Calendar = Lavafall.Engine.Calendar;

namespace Lavafall.Game.Tests;

/// The daily gift: one for each date, and four big boxes in thirty.
public sealed class DailyRewardTests : IDisposable
{
    static readonly DateTime noon = new(2027, 3, 1, 12, 0, 0);

    readonly TestGame game = new(scene: "loading");
    readonly DailyRewards gifts = Content.Asset<DailyRewards>("daily_rewards");

    /// <summary>
    /// Runs after the field initialisers, so the clock is set when the game already exists.
    /// </summary>
    public DailyRewardTests() => Calendar.Now = noon;

    public void Dispose() => game.Dispose();

    [Fact]
    public void In_120_days_the_big_boxes_come_after_gift_8_15_22_and_30_of_every_thirty()
    {
        for (var day = 1; day <= 120; day++)
        {
            gifts.MarkDays();
            // Read before claiming: day 8 shows 0 claimed gifts, as a new week has begun.
            Assert.Equal((day - 1) % 7, gifts.datas.Count(one => one.IsClaimed()));
            var promised = gifts.NextBox;
            Assert.NotNull(gifts.Claim(1));
            Assert.Null(gifts.Claim(5));
            // Gives 0 to 3 for a box and -1 otherwise. Day 38 is the 8th of its thirty: 37 % 30 +
            // 1 = 8, so box 0.
            var box = Array.IndexOf([8, 15, 22, 30], (day - 1) % 30 + 1);
            Assert.Equal((box >= 0, box, box), (gifts.IsBigReward, gifts.MilestoneIndex, promised));
            if (box >= 0)
            {
                var before = UserData.GetCurrentCoin();
                gifts.ClaimBigReward();
                // The second call must pay nothing.
                gifts.ClaimBigReward();
                Assert.Equal(gifts.BigBox(box).Coins, UserData.GetCurrentCoin() - before);
            }
            Assert.Equal((day - 1) % 30 + 1, gifts.ShownCount);
            Calendar.Now = Calendar.Now.AddDays(1);
        }
        Assert.Equal(0, gifts.ShownCount);
    }

    [Fact]
    public void A_week_gives_coins_a_shirt_and_a_pin_and_later_coins_in_their_place()
    {
        // The first gift is claimed fivefold, 5 × 100 = 500. The 0 is the shirt's day, which gives
        // 200 coins from the second week on.
        int[] first = [500, 150, 200, 0, 250, 300, 350], later = [100, 150, 200, 200, 250, 300, 350];
        for (var day = 0; day < 35; day++)
        {
            var gift = gifts.Claim(day == 0 ? 5 : 1)!;
            var hasPin = day % 7 == 6 && day < 28;              // there are four
            Assert.Equal(hasPin || day == 3, gift.Outfit is { Value.isUnlocked: true });
            if (day == 3) Assert.Same(gift.Outfit, Content.Asset<CharacterOutfitContainer>("outfits").Worn(OutfitType.Shirt));
            Assert.Equal(day % 7 + 1, gifts.datas.Count(one => one.IsClaimed()));      // though nobody has looked at the week
            // Day 34 would bring a fifth pin. As there are only four, it gives 350 + 1500 = 1850
            // coins.
            Assert.Equal((day < 7 ? first : later)[day % 7] + (day == 34 ? 1500 : 0), gift.Coins);
            Calendar.Now = Calendar.Now.AddDays(1);
        }
    }

    [Theory]
    [InlineData("2027-03-01 23:59", "2027-03-02 00:00", true)]
    [InlineData("2027-03-01 00:00", "2027-03-01 23:59", false)]
    [InlineData("2027-03-01 12:00", "2027-02-01 12:00", false)]         // set back: the day counts as claimed
    public void A_gift_is_there_on_each_date(string claimed, string then, bool isThere)
    {
        Calendar.Now = DateTime.Parse(claimed, CultureInfo.InvariantCulture);
        Assert.NotNull(gifts.Claim(1));
        Calendar.Now = DateTime.Parse(then, CultureInfo.InvariantCulture);
        Assert.Equal(isThere, !gifts.IsClaimedToday);
        // One day on there is a gift again, also after setting back: a claim on 1 March doesn't
        // block 2 February.
        Calendar.Now = Calendar.Now.AddDays(1);
        Assert.False(gifts.IsClaimedToday);
    }

    /// <summary>
    /// Values out of range still lead to a gift from 1 to 7: day 500 becomes the seventh. Day
    /// counts from zero, hence next - 1.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(-3, 500, 7)]
    [InlineData(int.MaxValue, 2, 2)]
    public void A_damaged_save_has_a_gift_as_well(int week, int day, int next)
    {
        UserData.SetCurrentWeekDailyReward(week);
        Data.Save("current_day_daily_reward", day);
        Assert.Equal(next - 1, gifts.Claim(1)!.Day);
    }
}
