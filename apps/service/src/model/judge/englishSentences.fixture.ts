/** What pupils write in English; nothing in it is wrong. */
export const RIGHT_ENGLISH = `
Does it make you happy?
Tom and he play football.
I'll do all I can to help you.
Nobody but you knows it.
There are two apple trees.
I suggest that he go home.
I saw him go out.
The dog show was great.
I have got a cold.
She made us drinks.
We no longer eat meat.
I feel better than yesterday.
I read it last week.
I have two orange bags and a sports bag.
Have you seen my cat?
How many letters has he written?
She can sing.
We could go fishing.
He drinks more water than me.
I often think of our trip to Beijing last summer.
I thank you for your help yesterday.
I watch the video of the game last night.
He runs faster than a year ago.
Because she said so, I believed her.
Because it was late, he ran, so he forgot his keys.
Because he works so hard, he is tired.
Although nobody but Tom came, we had fun.
It was an honour to meet a European.
We saw a UNESCO site.
Plan A always works.
He got an A in maths.
I drink water every 2 hours.
In Monday's lesson we sang.
He went to home games.
Do your friend a favour.
At seven school was over.
She is like her mother.
I am good at go.
The people I love give me presents.
We are open the whole day.
Does your parents' house have a garden?
About seven school is over.
I know the girl you are waiting for.
He gave me the answer to my question.
We are broke.
This was my first visit to the museum.
The story was told to me by my grandfather.
He is married with two children.
This is the house we lived in last year.
Come in this afternoon.
When we arrived the museum was closed.
The children's swing broke.
When I need help he is always there.
The picture I looked at was very old.
The police station is near.
That's her!
The number of people is growing.
Most of us like change a lot.
I have read the book you gave me last week.
I have been ill since yesterday.
He was standing by the bus.
We walked home by the river.
In last week's lesson we read a poem.
The cake my mum made to give her friend was good.
I have a brother and a sister who help me.
What she said is true, right?
Do you know what is in the box?
What he eats is his own business?
The book is interesting in many ways.
Please hand it in tomorrow.
I put my new coat on yesterday.
He's come a long way.
I suggest that he go.
I live on the 5th floor.
I borrowed them from the library.
Those who don't are lucky.
What a good children's book!
Since I was three years old I have lived here.
He is boring because he talks too much.
I'm surprising my mum tonight.
She is interesting to talk to.
How beautiful flowers are in spring!
What good books have you read?
How a plane flies is hard to explain.
The lake lies at 2012 metres.
We met on the morning of May 5th.
In the evening sun the lake was red.
On summer days we swim.
I am 1 year old.
What is in my school bag?
I love love stories.
The cake he made me went in the bin.
Pens are used to write letters.
He is too busy to eat.
I prefer to walk rather than run.
We have enough big boxes.
I think it difficult to learn French.
We warm up before the match.
I was read a story by my mum.
It is the most read book in China.
Although everyone but me was there, it was fun.
He was not in yesterday.
I want to get back to fishing.
I read book after book.
I need help with my maths.
He started work the next day.
We went to the school play.
I came to help build a house.
Before work he runs.
After work my dad sleeps.
She cooks good and cheap food.
The dog smells well.
He can hardly walk.
I told him help was on its way.
I am very like my mother.
When you go to the shop buy some milk.
Is your homework good?
I have a little brother.
We do not warm up.
Did you see a dog?
I find them very nice.
Is he very tall?
He in the end went home.
Cats is a musical.
A lot of book shops are here.
I love dog shows.
Thank you, your help was great.
She was more beautiful then.
Why am I not a bird?
I eat two eggs every morning.
My dad eats very fast because he is always late.
We ate noodles at my grandma's house last Sunday.
Have you eaten yet?
I don't want to eat fish again.
My little sister is eating an ice cream.
She drinks a lot of water after PE.
Don't drink the cold milk!
I have never drunk coffee in my life.
My mum reads me a story before I go to sleep.
I read three books last month.
Can you read this word?
Reading in bed is bad for your eyes.
My cousin reads better than I do.
I wrote a letter to my teacher in English.
He is writing his homework now.
The poem was written by Li Bai.
Writing Chinese characters takes a long time.
I run faster than my brother.
Our dog ran away yesterday, but we found it.
They run in the park every day.
I was running when I fell down.
Fish swim in the river.
My father taught me to swim when I was six.
He can swim across the lake.
We swam for an hour and then had lunch.
Birds sing in the trees in the morning.
My classmates sang a song for me on my birthday.
She sings like an angel.
I like singing in the shower.
The girls danced to the music.
My grandma dances in the square every evening.
I can't dance, but I love music.
My mum is cooking dinner in the kitchen.
Dad cooks on weekends because Mum works.
Who cooked this fish?
I cleaned my room this morning.
We clean the classroom after school on Fridays.
The floor has been cleaned twice today.
I wash my hands before dinner.
My mother washed my shoes yesterday.
Wash your face, please.
I want to buy a new pen for my best friend.
My aunt bought me a red dress.
How much did you pay when you bought it?
We visited the Great Wall last summer.
I am going to visit my grandparents this weekend.
The museum was visited by many people.
Can I help you?
He often helps his mother wash the dishes.
Thank you for helping me with my maths.
She helped an old man cross the road.
The boy carried a heavy bag up the hill.
Please help me carry these boxes.
I have finished my homework, so I can play now.
We finished the game at five.
He finished first in the race.
I watch TV for half an hour a day.
We watched the stars from the roof.
My parents don't let me watch cartoons on school nights.
I study at a school near my home.
She studies hard because she wants to be a doctor.
If you study every day, you will learn a lot.
My uncle drives a taxi in Shanghai.
Don't drive so fast, Dad.
I can't drive because I am only twelve.
The baby sleeps all day.
I slept well last night.
Cats like to sleep in the sun.
He was sleeping while the teacher was talking.
Please bring your book tomorrow.
He brought his little brother to school.
It is raining, so bring an umbrella.
My grandfather built this house in 1985.
The birds are building a nest in our tree.
A new bridge is being built over the river.
I caught a cold last week.
The cat catches mice at night.
We have caught six fish so far.
I chose the blue one because it was cheaper.
It is hard to choose between tea and juice.
Come here!
My friends are coming to my party on Saturday.
Winter has come, and the lake is frozen.
Where do you come from?
I drew a horse, but it looks like a dog.
She draws beautifully.
I can't find my glasses.
He found ten yuan on the ground and gave it to the teacher.
I find English more interesting than maths.
Some birds fly south in autumn.
I flew a kite with my dad last spring.
Time flies.
I forgot my homework at home.
Don't forget to turn off the lights.
I have forgotten his name.
My mother gives me five yuan every day.
Give it back to her!
We gave our teacher some flowers on Teachers' Day.
I go to school by bus.
We went home after the film.
Let's go!
My parents have gone to Beijing on business.
He goes fishing with his grandpa on Sundays.
Plants grow quickly in spring.
I want to be a pilot when I grow up.
My hair has grown long.
I heard a strange noise last night.
Can you hear me?
I have heard about it from my friend.
We must keep the classroom clean.
He keeps two rabbits in the garden.
Keep quiet, please.
I know the answer.
Nobody knows where he lives.
I have known her for six years.
Do you know how to make dumplings?
The train leaves at nine.
I left my umbrella on the bus.
He left without saying goodbye.
My mum makes the best dumplings in the world.
The story made me cry.
We made a snowman in the yard yesterday.
I met an old friend in the street.
We are meeting at the school gate at eight.
Nice to meet you.
I ride my bike to school every day.
She has never ridden a horse before.
I saw a panda at the zoo.
We can see the sea from our window.
See you tomorrow.
My father speaks three languages.
He spoke so quietly that I couldn't hear him.
English is spoken in many countries.
It takes me twenty minutes to get to school.
Take your coat, it's cold outside.
I took a lot of photos on the trip.
Miss Wang teaches us English.
My brother taught himself to play the guitar.
I think it will rain tomorrow.
What do you think of this film?
I thought you were at home.
He threw the ball to me.
Don't throw rubbish on the floor.
I have to wear a uniform at school.
She is wearing a yellow hat today.
My grandpa wore glasses when he was young.
I put my books in my bag.
Put the milk in the fridge, please.
I sit next to my best friend in class.
We sat under the tree and talked for hours.
Although it was raining, we went out to play.
If I were rich, I would buy a big house for my parents.
The more you read, the more you know.
Not only does he sing, but he also dances.
She told me that she had already eaten.
I like the song that you sang yesterday.
What a beautiful picture you have drawn!
He is so tired that he can't keep his eyes open.
You every day make me smile.
We in China speak Chinese.
The students in my class study hard.
The boy at the door knows my sister.
I at first thought it was a joke.
He never in his life drove a car.
My favourite food is fish.
Mum and Dad both cook.
Both my parents speak English.
The girl I met yesterday is from Canada.
My brother and I take the bus together.
The people who live here know each other.
Everyone in my family likes to sing.
Each of us wrote a letter.
There is a cat sleeping on my bed.
There are many things I want to know.
I would rather stay at home than go out.
Whoever finds my cat will get a present.
It was my sister who broke the cup.
Had I known, I would have come earlier.
Having finished his homework, he went to bed.
Swimming is good for you, and so is running.
I used to hate milk, but now I drink it every day.
My teacher made us write it ten times.
I had my hair cut yesterday.
The cake my mother made tasted great.
How fast he runs!
Is there anything to eat?
What time do you go to bed?
My sister, who is ten, draws very well.
We were about to leave when it started to rain.
One of my friends speaks French.
Both of them were late.
The film we saw last night was funny.
In my dream I flew to the moon.
On Monday we have English, and on Tuesday we have art.
At night I hear the wind.
I hope you get well soon.
He asked me where I lived.
I wonder if he will come.
She said she would call me, but she didn't.
I'd like to drink some juice.
You'd better wear a coat.
He's never seen snow.
They're not coming because they're ill.
I gave my sister half of my apple.
Last year I grew five centimetres.
As soon as he saw me, he ran away.
My dad can carry me on his back.
It is time to go to school.
I am afraid of dogs because one bit me.
This is the first time I have cooked by myself.
The old man sat there reading his newspaper.
Let me see it.
The dog wants to come in.
I ate two apples at my friend's house because I was hungry.
If you eat my cake, I will be angry, and Mum will be too.
My sister's cat ate three fish in the kitchen last night.
Tom's mother will not eat meat because she loves animals.
We had eaten before the guests came.
My little brother doesn't eat carrots, but he loves tomatoes.
Eat your vegetables, or you won't get any dessert.
I was so thirsty that I drank two bottles of water at once.
My grandfather's friends drink tea in the park every afternoon.
If I drink milk at night, I sleep better.
The baby has drunk all its milk.
My class reads for twenty minutes after lunch.
In the library, two girls were reading their teacher's book.
Read it to me again, please!
He reads whatever he can find because books are his life.
My best friend wrote me three letters from Australia.
I'm going to write about my holiday in Hainan.
She has written her name on every page.
Write down your answers before you forget them.
My dog runs after every cat it sees.
I had to run because the bus was leaving.
He runs a small shop near the school.
Jack will run 800 metres at the sports meeting tomorrow.
If it rains tomorrow, we will not swim in the sea.
My brother's friends are swimming in the lake now.
I swim twice a week, on Tuesdays and Fridays.
Swimming in cold water made him ill.
When my mum is happy, she sings in the kitchen.
The children in Class Three sang two songs at Tom's party.
I don't sing because my voice is terrible.
She sings and dances at the same time.
Two old ladies danced on the stage, and everybody clapped.
My sister has danced since she was four.
I won't dance if nobody dances with me.
He cooked dinner himself because his parents weren't home.
My aunt's husband cooks better than she does.
Dinner is cooked by my father on Sundays.
I've cleaned the windows, and my sister's cleaned the floor.
My brother and I clean our parents' car once a month for ten yuan.
She is cleaning up because guests are coming at six.
If you don't wash your hands, you may get ill.
My uniform was washed yesterday, so it's still wet.
Mum's washing the dishes while Dad's watching the news.
I bought my dad's present with my own money.
We couldn't buy any bread because the shop was closed.
My mother has bought some new clothes for the two of us.
They want to buy their daughter a piano.
My grandparents visit us every Spring Festival.
We have visited five cities in the last two years.
If I visit London one day, I will see Big Ben.
The doctor visits my grandma on Mondays.
My maths teacher helps me a lot.
Help yourself to some fruit.
I helped Mum with the housework because she had a headache.
The dog can't help barking.
He carried his little sister home because her foot hurt.
The ants were carrying a piece of bread to their home.
I'll carry that for you, Grandma.
When I finish this book, I will lend it to you.
He hasn't finished eating yet.
School finishes at four, but we stay until five.
I like watching the snow fall.
My family watched the fireworks from Uncle Li's balcony.
Watch out!
We are studying plants in science this term.
My cousin studied medicine in Germany for five years.
I have been studying since seven o'clock.
My brother drives me crazy.
Dad drove through the rain for six hours.
If you are tired, you shouldn't drive.
The cat sleeping on the sofa is my neighbour's.
I couldn't sleep because of the noise outside.
The two puppies sleep in one bed.
Each student must bring a pen and two pencils.
He brings me breakfast in bed on my birthday.
The rain brought cool air.
Our village has built a new school this year.
It took them three years to build the bridge.
Dad and I built a tree house, but it fell down.
Police caught the thief at the station yesterday.
I was caught in the rain.
My goalkeeper friend catches every ball.
She chose the smallest puppy because it looked sad.
You can choose any book you like.
I haven't chosen my birthday present yet.
My aunt came to see us with her two sons.
Come and sit with us.
He will come if his mother lets him.
The bus comes every ten minutes.
They drew a big heart on the blackboard for Teachers' Day.
My drawing was drawn in ten minutes.
She draws the curtains at night.
Where did you find my sister's phone?
I find it hard to get up in winter.
He has found a new friend at school.
The plane flew over our school at noon.
Bees fly from flower to flower.
I would fly to the moon if I had wings.
My grandpa often forgets where he put his glasses.
I'll never forget the day we met.
She forgot to lock the door, so the dog got out.
Dad gave up smoking last year.
I have given all my old toys to my cousins.
My teacher gives us less homework on Fridays.
I usually go to bed at half past nine.
He went swimming although the water was cold.
Two of my friends are going to go camping with their parents.
My mother's gone shopping.
How tall you have grown!
My grandma grows tomatoes and beans on her roof.
These trees don't grow in cold places.
Did you hear the thunder last night?
I heard her sing at the school concert.
He hears with only one ear.
Keep your feet off the sofa.
I have kept a diary for two years.
My sister keeps asking me questions.
How do you know my name?
I knew the answer, but I was too shy to speak.
She knows more about dinosaurs than our teacher.
We must leave now, or we'll miss the train.
Leaves were falling as we left the park.
She has already left for school.
My parents make me practise the piano.
The robot was made by two students from our school.
My baby sister makes funny noises.
I'm glad to have met you all.
We met our teacher's family at the cinema.
They will meet at Lily's house on Saturday.
He rode his bike into a tree and broke his arm.
Riding a horse isn't as easy as it looks.
I'm too old to ride on Dad's shoulders.
Have you ever seen a whale?
She saw herself in the mirror and laughed.
I'm seeing my dentist at three.
The old man speaks to his birds every morning.
I have spoken English with my cousin's Canadian friends.
Please speak more slowly because I can't follow you.
It won't take long.
Somebody took my umbrella by mistake.
My little brother takes his teddy bear everywhere.
My grandfather taught maths for forty years.
This book taught me that friends matter.
Mr Smith has taught in China since 2015.
I was thinking about you.
My dad thinks I'm too young to have a phone.
Think before you speak.
She throws better than most boys in our class.
The monkey threw a banana at my father's head.
Don't throw it away; I need it.
I wore my brother's old coat because mine was wet.
He has worn the same socks for three days!
People wear warm clothes in winter.
I put two spoons of sugar in Grandpa's tea.
She's putting on her shoes.
He put out the fire with a bucket of water.
Two cats sat on the wall and looked at me.
I have been sitting here for an hour.
Please sit down and be quiet.
I find it very difficult to get up early.
You make it so easy, thank you.
Two hours is a long time to sit still.
Ten minutes is enough for me to eat.
Without help my brother can't finish his homework.
Before work my dad drinks a cup of tea.
I love dance and music.
She is good at dance.
I like sleep more than anything.
The car wash near our home is closed today.
Our school visit to the museum was great.
My dog walk was fun because we met another dog.
There are more older people in our village now.
He has run his own shop for ten years.
I have run it twice.
We visited to say hello.
I am proud of my goal yesterday.
It is good work my dad does.
She needs help my teacher can give.
What he said made me worried.
The news made her worried.
The film made us all cry.
The books my brother and sister read are funny.
All my baby sister does is eat and sleep.
What I like best is to read in the bath.
All you have to do is listen.
My advice is keep calm and drink water.
The boy and his friends come here every day.
In the story the cat and the dog make friends.
My mother and the neighbour make dumplings together.
I saw the boy eat my apple.
Mum lets my brother eat in bed.
I watched the girl draw a horse.
I heard my sister sing.
Did your brother eat the cake?
Why does my cat sleep all day?
Does the tree grow every year?
Will the teacher come back?
Can Tom eat with us?
When did the film begin?
I know what the man wants.
I don't know who he is.
Do you know who is at the door?
Tell me what is in your bag.
I remember when we were six.
She asked me what was wrong.
I gave him my book and he gave me his.
This coat is his, not mine.
Give me that, it's mine!
The cat washes its face with its paw.
I'll be right back.
We'll be busy tomorrow.
You will soon be happy again.
He can be very funny.
The old can teach the young.
He may well know the answer.
The soup may cool quickly.
I must busy myself with something.
He left home at the age of ten.
In the afternoons my grandpa sleeps.
At the morning meeting he forgot his words.
On Friday evening we watch a film.
On a cold winter morning I found a kitten.
I was born in May 2012.
I was born on the fifth of May.
We moved here in 2018.
I came in last.
The week we spent in Hainan was the best.
Every summer we visit my aunt in Dalian.
He came at six o'clock and left at seven.
I gave up on this evening's homework.
He has been here since last week.
I have lived here since I was born.
She has studied English for three years.
Since two years ago everything has changed.
I have just eaten, so I'm not hungry.
Have you ever ridden a camel?
Has your mum found her keys?
He had left before we came.
I have to finish this by five.
She has to wear glasses.
They had to leave early.
We are having a party.
He is being very kind today.
My parents are both teachers.
She is a nurse and he is a cook.
My father is a good cook.
He is at work.
They were at play when the rain came.
She is on a diet, so she eats little.
I like both apples and pears.
Fish is my favourite food, but my brother hates it.
The fish are swimming in the pond.
The police are here.
His family are all doctors.
Maths is fun when our teacher teaches it.
The news on TV was sad.
My trousers are too short because I have grown.
An hour later we left.
He is an honest boy.
She wears a uniform.
I ate an egg and a useful vitamin.
It's a one-way street, so you can't drive there.
A European girl came to our class.
I need a pair of scissors.
Give me a piece of advice, please.
How much money do you have?
How many times have you seen it?
Many of my friends like football.
Much of the snow had melted.
Few people know that he can sing.
A few friends came to see me.
Every two weeks we visit Grandma.
Each of the boys has a ball.
Those of you who know the answer can leave.
These days people read less.
One of the boys threw a stone.
I read page after page.
The most read book in our class is about dragons.
I ate apple pie and drank orange juice.
She rides horse after horse at the farm.
He writes song lyrics.
I bought apple juice for everyone.
My father likes to work on car engines.
He went home with bus tickets in his pocket.
I came home by the last bus.
She goes swimming and I go to swimming lessons.
We are going to fishing villages by the sea.
I listened, but music was all I could hear.
Wait! The bus is coming.
He sang well, and she sang even better.
She speaks good English.
He writes good stories.
He cooks good food and she eats it.
She runs quick errands for Grandma.
The fast runner got a prize.
My hair is longer than hers.
I have more than ten friends.
He is more than happy.
The bigger the fish, the better.
She likes older brothers more than younger ones.
It was then that I saw him.
I felt better then, so I ate something.
Because of him we were late.
Because it was late and so cold, we went home.
Although small, my brother is strong.
Though he is old, he can still run fast.
He is the only one who knows.
If I were you, I would sleep.
I wish I were a bird.
If it were sunny, we would swim.
I suggest you keep it.
My mum said I could go.
He told me that he was ill.
She said to me, "Come in."
I hope to see you soon.
I hope your mum gets well soon.
I want you to come.
Mum wants me to learn the piano.
I'd like you to meet my sister.
I look forward to seeing you.
He stopped to drink some water.
She stopped talking when the teacher came in.
I tried eating with my left hand.
I need to buy milk.
He needs new shoes.
Help me find my shoes.
I helped her find her cat.
My mum taught me how to ride a bike.
He was seen by many people.
The cups were washed by my brother.
I was made to eat it.
I got up, washed, ate and left.
He sat, ate and said nothing.
The house built by my grandfather is old.
The girl sitting next to me is new.
My brother living in Beijing called me yesterday.
The boy taken to hospital is my friend.
The food eaten in the south is sweeter.
Is the man you know rich?
Where have all the flowers gone?
What has he done?
Who ate my sandwich?
Who is it?
Which do you like better, tea or milk?
What a pity you can't come!
There was a boy who could fly.
There is nobody who can help me.
There are two of us.
There has been an accident.
Here comes the bus!
Off we go!
Never have I seen such a big dog.
So tired was he that he fell asleep.
It is raining cats and dogs.
It snows a lot in the north.
It took us an hour to get home.
It's nice of you to help me.
It is fun to fly kites.
It is time for bed.
It's time we left.
Tom, come here!
Mum, can you help me?
Hurry up, or the bus will leave.
Two plus three is five.
My cousin is three years old.
He is a ten-year-old boy who can cook.
Twenty is my lucky number.
My teacher calls me Little Tiger.
Xiao Ming and I eat lunch together because we are good friends.
Li Hua likes to draw, and his sister likes to sing.
Only when I grew up did I know how hard my parents worked.
It is said that the bridge was built by two brothers.
The harder you study, the more you know.
What my mother cooked last night tasted delicious.
Were I to choose again, I would take the other road.
My grandfather, who never went to school, taught himself to read.
I can't help thinking about what she said.
The boy whose father drives the school bus sits next to me.
By the time we arrive, they will have eaten everything.
He speaks as if he were my teacher.
No matter how late it is, Mum keeps my dinner warm.
Not knowing what to do, the girl sat down and cried.
I'd rather you came tomorrow.
It was raining so hard that the buses had stopped running.
Hardly had we left when it began to snow.
My parents want me to be a doctor, but I want to fly planes.
The number of students who ride bikes to school is growing.
A number of students ride bikes to school.
Neither my brother nor I can drive.
Either you or he has to clean the board.
My family is going to visit Xi'an next month.
My family were all sitting at the table.
Physics is hard, but our teacher makes it fun.
The old should be helped by the young.
We each brought something to eat.
All the food had been eaten by the time I came.
Most of the milk was drunk by the cat.
Half of the apples are bad, so don't eat them.
I have as many books as my sister does.
She has three times as many books as I have.
He is the taller of the two boys who sit behind me.
The sooner we leave, the better.
I prefer walking to riding a bike.
My teacher suggested that we keep a diary.
It is important that he take the medicine.
I insisted that she come with us.
She didn't come, nor did she call.
So do I.
I think so, too, and so does my dad.
You needn't come if you don't want to.
Dare you swim across the river?
He need not finish it today.
There used to be a cinema where we now sit.
Do be careful when you ride home!
She does speak good English.
I did finish my homework!
Let's go and see what they are making.
Let my sister sleep, please.
Make sure your brother eats something.
My mother won't let my sister eat sweets before dinner.
Seeing is believing.
To see is to believe.
To learn English well takes time.
Learning to swim takes courage.
Drinking cold water made my stomach hurt.
My dream is to fly a plane.
My job is feeding the fish and cleaning their tank.
The best thing to do is to keep quiet.
The first thing he did was open the window.
All I want is to sleep.
The film, which I saw twice, made me cry.
That he forgot my birthday made me sad.
Whether we go depends on the weather.
I don't care who wins.
Who knows?
Whose bag is this, and who left it here?
My friends at school call me Bear because I sleep a lot.
On my way home I met a boy crying for his mother.
One day my little brother came home with a frog in his pocket.
The summer I was seven, we lived with Grandma.
The moment she saw me, she ran over and gave me a hug.
Every time I hear this song, I think of my old school.
I've never been good at maths, but I keep trying.
She gets up at 6:30 and runs 2 km before school.
My sister's 15 and she can already drive a tractor.
In 2020 we couldn't go to school, so we studied at home.
My phone's broken, so I can't take photos.
The cat's asleep, so be quiet.
What's the matter with your eye?
How's your grandma?
I'm used to getting up early.
He used to eat a lot of sweets.
This knife is used to cut bread.
We had better leave before it gets dark.
The man sat reading, his dog sleeping beside him.
I wish you could have seen it.
If only I could fly!
My sister draws beautiful and colourful pictures.
She sings beautiful, old songs.
All my cat does is sit by the window.
People there have many festivals.
Do Mr and Mrs Smith live here?
Do Tom, Mary and Kate live here?
I am a Grade Six student.
The girl I spoke to knew the answer.
The things we need come from farms.
The friends I have make me happy.
I have grown a lot compared with last year.
He runs faster than five years ago.
I keep the photos taken last year.
I don't know if it will rain tomorrow.
I know who did it.
Is swimming good for you?
Are you and he so tall?
It is better to be young than old.
My brother thinks I am boring.
Everybody stand up!
Someone like you can help me.
No one but my brothers knows it.
Having so many friends is great.
Good plans make life easy.
If it is cold wear a coat.
When I need help they usually come.
Did your mum phone yesterday?
My reading book is on the desk.
She gave us each books.
There are 31 days in this month.
Are you in tomorrow?
The race I took part in last week was fun.
My friend Will is tall.
Her name is Rose.
I like swim class.
I do all I can not to be late.
What is it like to live in Beijing?
I went to Xi'an last summer.
The girl over there is ten years old.
How many of you can swim?
Tom & Jack are friends.
Are they leaves?
How old you are does not matter.
If one of my friends were ill, I would help him.
They are run by women.
I wear the sweater my grandma knitted last year.
He has grown a lot this last year.
Take these home, please.
This is the hall we danced in last week.
I put some music on this morning.
Who left the TV on this morning?
`
  .trim()
  .split('\n')

/** The mistakes that they make most often, a few sentences a kind. */
export const WRONG_ENGLISH = `
I no study in the morning.
He have finished.
I saw three childs.
They goes home.
She didn't went.
I can swims.
I want to went home.
I have ate it.
He is go to school.
You must to do it.
I have two apple.
I go to school yesterday.
I can swimming.
I want go home.
Does he drinks milk?
There is many people here.
I seen a bird.
He is more taller than me.
Because it was cold, so I ran.
Because I like music so I sing.
Although he is old, but he runs.
Though it rained but we swam.
I put on a old coat.
He waited for a hour.
She is an doctor.
We swim in Sunday.
I clean my room at Friday afternoon.
He went to home.
Can you makes a kite?
What did your brother bought?
I took two photo of it.
How many pencil do you have?
These flower are red.
I have much friends.
One of my friend can fly a plane.
We swim in the weekend.
My mother cooks fish yesterday.
I goed home.
I listen music.
Let me to help you.
She enjoys to read.
Do he like tea?
I am study English.
Thank you for come.
He is tall than me.
There are a cat under it.
She does not drinks tea.
I want to eating it.
I have see the film.
We visited to the museum.
I'm waiting you at the gate.
The news are good.
My hair are long.
People is friendly here.
My trousers is too short.
He gave me an advice.
I have a lot of moneys.
I like play basketball.
I going to school now.
I born in Shanghai.
Is your mother cook dinner?
I have finished my homework yesterday.
She runs more fast than me.
I get up on six o'clock.
I will visit him on next Sunday.
We go to swimming after school.
She made me to cry.
I enjoy swim.
I spent two hours to do my homework.
I'm interesting in music.
I help he with his maths.
Him is my brother.
Where you are going?
What you like?
I don't know where does he live.
Every student have a book.
One of my friends are ill.
He not can swim.
He runs fast than me.
I hope go there.
He suggested me to go home.
My birthday is in May 5th.
My mother and I was at home.
I don't can swim.
I have lived here since three years.
What a beautiful flowers!
Yesterday I am late.
I am ill, my mother cook dinner.
The man which lives here is old.
I'm boring.
She felt boring at home.
I was born at 2012.
We swim on summer.
I read in evening.
Owls fly in night.
I have a party in my birthday.
In my family have four people.
I am going visit my aunt.
I will to help you.
My bike was stole.
He made me laughed.
My mother very busy.
The house was build in 1990.
I need buy a pen.
We are going to visited him.
He is run in the park.
My brother name is Tom.
I read book every day.
My parents not watch TV.
He gave she a pen.
He draws good.
Tom not go to school.
I went to Beijing visit my uncle.
We will can go.
He plays football good.
I spent two hours do my homework.
On last Sunday I went home.
I have a little friends.
I don't happy.
Do you happy?
She doesn't a teacher.
Yesterday I very happy.
I am ill yesterday.
He has a lot of friend.
I go to school with bus.
Let he go.
She is more beautiful then her.
If you eat too much, you will fat.
She have eaten three cake today.
My brother's friend eat lunch at school.
They was eating dinner when I come.
I have drank two glasses of milk.
I have readed this book three times.
I will read book in my room tonight.
We was reading in the library at five o'clock.
My friend have read many book.
I am writing letter to my friend now.
My brother's dog runs very fastly.
I can run more fast than my brother.
They is running in the park.
If it rain, I will not run.
My two friends swims very well.
She singed a song for her mother's birthday.
They dances at school every friday.
I danced with she.
I cooked a egg for my mother's breakfast.
We cleaned our classroom in Friday.
I am washing my foots.
If I have many money, I will buy a big house.
She bought me a new clothes.
We will visit to our teacher tomorrow.
I visited my grandparents in last week.
I will go to Shanghai visit my aunt.
She helped me learned English.
We has finished our homeworks.
I slept late because I have many homework.
I go to sleep on ten o'clock.
If I don't sleep, I will very tired.
He brought many food to the party.
The cat can catch mouses.
He gave me a advice.
My sister and I goes to school together.
I don't know where is the station.
The teacher made us to stand up.
My brother rides a bike to the school every days.
She seen a snake.
Do you can speak Chinese?
She spoke English more better than me.
My friends and I was sitting under a tree.
I very like drink juice.
My sister sing very good.
Yesterday we dance in the party.
We should to clean the classroom.
We visit to Beijing last year.
I am going visit my uncle.
The bag is carry by him.
I finished to do my homework.
I very tired, so I sleep early.
Yesterday I catch a fish.
I come to school by a bike.
They coming to my home tomorrow.
We go to home at five.
Do he know you?
I don't know what is his name.
The film made me cried.
It take me ten minutes to go to school.
It takes me an hour do my homework.
He think is very good.
Because he is ill, so he didn't come.
Although it rained, but we went out.
There have many people in the park.
There is two cats sleeping on the bed.
I am more taller than my sister.
My sister is taller then me.
He is the most tallest boy in our class.
I with my mother go shopping.
My English teacher she is very kind.
I have a lot of homeworks to do.
Where you live?
I no have money.
I enjoy to play football.
I spend two hours to write it.
I hope you can happy.
This is my father book.
Her is my friend.
She is an good girl.
I was born in May 2th.
I get up on seven o'clock.
My mother said me to clean my room.
I will go to there.
He suggested me to see a doctor.
He told that he was ill.
If it will rain tomorrow, we will stay at home.
The boy which is standing there is my brother.
This are my books.
I am ten year old.
We discussed about the plan.
You had better to sleep.
I drink a lot because I thirsty.
You is very kind.
I are a student.
Are you like music?
My father lets me to watch TV.
Nobody know the answer.
My brother has seen him last week.
She has died two years ago.
I eat fried rice yesterday.
We met on last Friday.
I will leave on tomorrow.
Everyone play football after school.
Everybody usually walk home.
Everyone don't know the answer.
Everyone run in the park every day.
`
  .trim()
  .split('\n')
