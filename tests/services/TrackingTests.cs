/*
 * Checks what the tracking calls send to analytics and attribution, line by line as
 * RecordedServices notes it. That object puts itself into OutsideServices when made, and Take
 * returns the lines and empties the list, so a test sees only what came since its last Take.
 * Counts for the sums of ten are kept in Data.
 */
using Orvane;
using Orvane.Services;
using Orvane.Tracking;

namespace Lavafall.Services.Tests;

public sealed class TrackingTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();
    readonly RecordedServices services = new();

    public void Dispose() => game.EndCleanly();

    [Fact]
    public void A_level_is_reported_with_the_kinds_that_the_service_knows()
    {
        TrackingUtil.TrackLevelStart(12, 0, "replay", 3, null);
        Assert.Equal(["user current_level=12",
            "level_start level=12 loop_by=0 play_type=\"replay\" play_index=3 feature_active="], services.Take());

        // Just one comma is cut from the end: "04,2,," keeps its second last one and becomes
        // "04,2,".
        foreach (var (pulled, sent) in new[] { ("5,", "5"), ("0", "0"), ("04,2,,", "04,2,"), ("", "") })
        {
            TrackingUtil.TrackLevelEnd(12, 0, 900, 3, pulled, "win", "null", "");
            Assert.Contains($" pin_sequence=\"{sent}\" ", Assert.Single(services.Take()));
        }

        TrackingUtil.TrackingFirstTimeOutOfLives(12);
        // The level goes out as a text here, hence the quotes; level_start sends it as a number.
        Assert.Equal(["first_time_out_of_lives level=\"12\""], services.Take());
    }

    [Fact]
    public void A_popup_is_reported_with_how_often_and_how_long_it_was_open()
    {
        var visit = new FeatureVisit();
        Assert.Equal((1, 2), (visit.Open("shop"), visit.Open("shop")));
        // Drops the lines of the two openings so that only the closing is left to check.
        services.Take();
        game.Run(2);
        visit.Close("shop", 2);
        Assert.StartsWith("feature_close feature_name=\"shop\" open_index=2 feature_duration=", Assert.Single(services.Take()));
    }

    [Fact]
    public void Every_tenth_impression_brings_the_sum_of_ten()
    {
        void Show(string format) => TrackingUtil.TrackAdImpression(format, "p", "n", "here", 0.25);
        bool Reached(string name) => Array.IndexOf(services.Take(), $"{name} value=2.5 currency=\"USD\"") >= 0;

        // Nine times 0.25 is 2.25 and reports nothing. The tenth brings the sum to 2.5, which goes
        // out, and counting starts again.
        for (var i = 0; i < 9; i++) Show("inter");
        Assert.False(Reached("ad_impression_10_reached"));
        Show("Inter");
        Assert.True(Reached("ad_impression_10_reached"));
        // The nine "inter" and this "INTER" make the ten for that format. "Inter" counted for the
        // total but not here, or this sum would have been reached one call earlier.
        Show("INTER");
        Assert.True(Reached("ad_impression_10_inter_reached"));
        // The total has begun again with the eleventh impression alone.
        Assert.Equal((1, 0.25), (Data.Load<int>("key10AdsImpressionCount"), Data.Load<double>("key10AdsImpressionValue")));

        Show("reward");
        Assert.Equal(["ad_impression_db ad_format=\"reward\" ad_platform=\"p\" ad_network=\"n\" placement=\"here\" value=0.25",
            "attribution ad_impression", "attribution rewarded_impression"], services.Take());
    }

    [Fact]
    public void Only_milestones_reach_attribution()
    {
        for (var level = -50; level <= 1100; level++) TrackingUtil.TrackingLevelCompleteAdjust(level);
        var sent = services.Take();
        // Levels 1, 10 and 30 and the twenty multiples of 50 from 50 to 1000 make 23. Zero,
        // negative levels, 1050 and 1100 send nothing.
        Assert.Equal(23, sent.Length);
        Assert.Equal(["attribution level_1", "attribution level_10", "attribution level_30", "attribution level_50",
            "attribution level_100", "attribution level_150"], sent[..6]);
        Assert.Equal("attribution level_1000", sent[^1]);
    }

    [Fact]
    public void Where_there_is_no_phone_only_a_few_reports_go_out()
    {
        ServiceSettings.SimulateMobile = false;
        TrackingUtil.TrackLevelStart(1, 0, "", 0, "");
        TrackingUtil.TrackAdImpression("inter", "", "", "", 1);
        TrackingUtil.SetUserSegmentProperty("a", "b");
        Assert.Empty(services.Take());
        // The impression isn't even counted, so it can't add to a later sum.
        Assert.False(Data.HasKey("key10AdsImpressionCount"));

        TrackingUtil.TrackingAppOpen();
        TrackingUtil.TrackingLevelCompleteAdjust(1);
        TrackingUtil.SetAllPropertiesForUser();
        AppTracking.TrackRevenue(0.5, "net", "unit", "inter", "AdMob");
        var sent = services.Take();
        Assert.Equal(["attribution app_open", "attribution level_1"], sent[..2]);
        Assert.Equal("user adjust_id=placeholder_adjust_id", sent[3]);
        // The arguments change places: the unit comes before the format in TrackRevenue and after
        // it in AdRevenue, and "AdMob" turns into "admob_sdk".
        Assert.Equal(new AdRevenue("admob_sdk", 0.5, "USD", "net", "inter", "unit").ToString(), sent[4]);
        Assert.Equal("ad_impression value=0.5 ad_platform=\"AdMob\" ad_format=\"inter\" currency=\"USD\" "
            + "ad_unit_name=\"unit\" ad_source=\"net\"", sent[5]);
    }

    [Theory, InlineData("Somewhere", "Somewhere"), InlineData(null, "Organic")]
    public void The_network_that_brought_the_player_is_kept(string? network, string kept)
    {
        // Making a second RecordedServices replaces the one in the field, so the calls below reach
        // this one.
        var answering = new RecordedServices { Attribution = network == null ? null : new(network, "spring") };
        game.Runtime.AsGame(AppTracking.StartTrackingAdjust);
        Assert.Equal(["start Production False"], answering.Take());
        // The start is recorded at once, but the answer about the network needs frames to arrive.
        // Without an attribution the name is "Organic".
        game.Frames();
        Assert.Equal(kept, AppTracking.NetworkAttribute);
    }
}
